import { z } from "zod";
import { bounds } from "../bounds";
import type { Row } from "../database";
import type { Change } from "./change";
import { shortText } from "./frames";

const filterForm = /^(\w+)=eq\.(.*)$/s;

/** A page's wish to hear of changes, as it came with the join. The client compares the answer with what it sent. */
export const wish = z.object({
  event: z.string().regex(/^(\*|insert|update|delete)$/i),
  schema: shortText,
  table: shortText.regex(/^\w+$/),
  filter: shortText.regex(filterForm, "A filter must be column=eq.value").optional(),
});

export type Wish = z.infer<typeof wish>;

export interface Binding {
  id: number;
  wish: Wish;
  /** Kind, table and filter in one text. */
  sought: string;
  where: { column: string; value: string } | null;
}

let lastId = 0;

export function bind(wish: Wish): Binding {
  const { event, table, filter = "" } = wish;
  const [, column = "", value = ""] = filterForm.exec(filter) ?? [];
  lastId += 1;
  return {
    id: lastId,
    wish,
    sought: `${event.toUpperCase()} ${table} ${filter}`,
    where: filter ? { column, value } : null,
  };
}

/** Lists and objects are compared with nothing: people write what is in them, and not all of it can become a text. */
const isComparable = (value: unknown) => ["string", "number", "boolean"].includes(typeof value);

export const wantsRow = ({ where }: Binding, row: Row): boolean =>
  !where || (isComparable(row[where.column]) && String(row[where.column]) === where.value);

/**
 * Gives each wish the changes that it speaks of. Somebody's pages can have fifty thousand wishes, so a row is looked at once
 * for all of them.
 */
export function finderIn(changes: Change[]): (binding: Binding) => Change[] {
  const found = new Map<string, Change[]>();
  for (const change of changes) {
    const values = Object.entries(change.row).filter(([, value]) => isComparable(value));
    const filters = values.map(([column, value]) => `${column}=eq.${value}`);
    for (const filter of ["", ...filters.filter(({ length }) => length <= bounds.nameLength)]) {
      for (const kind of ["*", change.kind]) {
        const sought = `${kind} ${change.table_name} ${filter}`;
        const alike = found.get(sought) ?? [];
        alike.push(change);
        found.set(sought, alike);
      }
    }
  }
  return ({ sought }) => found.get(sought) ?? [];
}
