import type { Relation, Table } from "./catalogue";
import { RestError } from "./errors";
import type { Embed } from "./selection";

const names = (relation: Relation, name: string) =>
  relation.constraint === name || (relation.own ? relation.here : relation.there).join() === name;

/** The foreign key that an embedded part means: by its table, or by the key's own constraint or column. */
export function relationOf(table: Table, { target, hint }: Embed): Relation {
  const found = table.relations.filter((relation) => {
    if (relation.own && names(relation, target)) return true;
    // A table that points to itself is named for the rows below; the row above goes by its column.
    const isAbove = relation.own && relation.target === table.name;
    return relation.target === target && !isAbove && (hint === null || names(relation, hint));
  });
  const [relation] = found;
  if (!relation) {
    throw new RestError(400, "PGRST200", `Could not find a relationship between "${table.name}" and "${target}"`);
  }
  if (found.length > 1) {
    const choices = found.map(({ constraint }) => `${target}!${constraint}`).join(", ");
    const message = `More than one relationship was found between "${table.name}" and "${target}"`;
    throw new RestError(400, "PGRST201", message, null, `Name one of them: ${choices}`);
  }
  return relation;
}
