import { getBackendClient } from "~/core/backend/client";
import type { Table, Tables, TablesUpdate } from "~/core/backend/database.gen";
import { missingRight, oneOrNone } from "~/core/backend/rows";

type TableWithId = { [Name in Table]: Tables<Name> extends { id: string } ? Name : never }[Table];

interface Choice {
  filter: (column: string, operator: string, value: unknown) => this;
}

const where = <Query extends Choice>(query: Query, shown: object): Query =>
  Object.entries(shown).reduce(
    (chosen, [column, value]) => chosen.filter(column, value === null ? "is" : "eq", value),
    query,
  );

/**
 * Changes a row as long as it is what the member of staff saw, `{ id, status: "pending" }`, and gives it back changed.
 * Of two who decide at the same moment only one does; the other is told. What follows from the decision in other rows
 * the database does in the same step.
 */
export async function decide<Name extends TableWithId>(
  table: Name,
  shown: { id: string } & Partial<Tables<Name>>,
  changes: TablesUpdate<Name>,
): Promise<Tables<Name>> {
  const rows = () => getBackendClient().from(table as "reports");
  const changed = await oneOrNone(
    where(rows().update(changes as TablesUpdate<"reports">), shown)
      .select()
      .maybeSingle(),
  );
  if (changed) return changed as unknown as Tables<Name>;
  const isAsShown = await oneOrNone(where(rows().select("id"), shown).maybeSingle());
  throw new Error(isAsShown ? missingRight : "Somebody else has already decided this. Look at it again.");
}

/** Deletes a row that the member of staff saw. Of two who do it at the same moment the other is told. */
export async function remove(table: TableWithId, id: string): Promise<void> {
  const rows = () => getBackendClient().from(table as "reports");
  if (await oneOrNone(rows().delete().eq("id", id).select("id").maybeSingle())) return;
  const isThere = await oneOrNone(rows().select("id").eq("id", id).maybeSingle());
  throw new Error(isThere ? missingRight : "Somebody else has already deleted this.");
}
