import type { QueryClient } from "@tanstack/react-query";
import { anyTable, type Changes } from "~/core/backend/any-table";
import type { Table, Tables, TableThatTakes } from "~/core/backend/database.gen";
import { missingRight, oneOrNone } from "~/core/backend/rows";
import { unlessDone } from "~/core/backend/stored-once";

export type TableWithId = { [Name in Table]: Tables<Name> extends { id: string } ? Name : never }[Table];

export const alreadyDeleted = "Somebody else has already deleted this.";

interface Choice {
  filter: (column: string, operator: string, value: unknown) => this;
}

const where = <Query extends Choice>(query: Query, shown: object): Query =>
  Object.entries(shown).reduce(
    (chosen, [column, value]) => chosen.filter(column, value === null ? "is" : "eq", value),
    query,
  );

/** Moments are compared as times, since the database writes them differently. */
const momentOf = (value: unknown): number =>
  /^\d{4}-\d\d-\d\dT/.test(String(value)) ? Date.parse(String(value)) : Number.NaN;

/** Whether the stored value is the one that was written. */
export const isStored = (value: unknown, stored: unknown): boolean =>
  value === undefined || JSON.stringify(value) === JSON.stringify(stored) || momentOf(value) === momentOf(stored);

/** Whether the row has all the written values. */
const holds = (row: object, changes: object): boolean =>
  Object.entries(changes).every(([column, value]) => isStored(value, (row as Record<string, unknown>)[column]));

type Rows = { id: string }[];

/** Puts a changed row into the cached lists that show it: whole lists, and single pages as `countedRows` gives them. */
function showIn(client: QueryClient, table: Table, changed: { id: string }) {
  const withChange = (rows: Rows) => rows.map((row) => (row.id === changed.id ? { ...row, ...changed } : row));
  client.setQueriesData<Rows | { rows?: Rows }>(
    { predicate: ({ meta }) => meta?.shows.includes(table) ?? false },
    (list) => {
      if (Array.isArray(list)) return withChange(list);
      return Array.isArray(list?.rows) ? { ...list, rows: withChange(list.rows) } : list;
    },
  );
}

/**
 * Changes a row as long as it is what the member of staff saw, such as `{ id, status: "pending" }`, and returns it
 * changed. Of two who decide at the same moment only one does; the other is told. Changes of other rows that follow
 * from the decision are made by the database in the same step. Where the row stays in its list and can be decided
 * again, pass the cache's `client`: somebody may press again before the list has been read anew, and would be told that
 * somebody else had decided.
 */
export async function decide<Name extends TableWithId & TableThatTakes<"update">>(
  table: Name,
  shown: { id: string } & Partial<Tables<Name>>,
  changes: Changes<Name>,
  client?: QueryClient,
): Promise<Tables<Name>> {
  const rows = () => anyTable(table);
  const changed = await unlessDone(
    oneOrNone(where(rows().update(changes), shown).select().maybeSingle()),
    // When the answer got lost, the row tells whether it was changed. Otherwise the decision would stand without its
    // mail and its entry in the audit log.
    async () => {
      const row = await oneOrNone(rows().select().eq("id", shown.id).maybeSingle());
      return row && holds(row, changes) ? row : null;
    },
  );
  if (changed) {
    if (client) showIn(client, table, changed);
    return changed;
  }
  const isAsShown = await oneOrNone(where(rows().select("id"), shown).maybeSingle());
  if (isAsShown) throw new Error(missingRight);
  // When `shown` has nothing but the identifier, the row can only have been deleted.
  throw new Error(
    Object.keys(shown).length > 1 ? "Somebody else has already decided this. Look at it again." : alreadyDeleted,
  );
}

/** Deletes a row that the member of staff saw. Of two who do so at the same moment, the other is told. */
export async function remove(table: TableWithId & TableThatTakes<"delete">, id: string): Promise<void> {
  const rows = () => anyTable(table);
  const find = () => oneOrNone(rows().select("id").eq("id", id).maybeSingle());
  const deleted = await unlessDone(oneOrNone(rows().delete().eq("id", id).select("id").maybeSingle()), async () =>
    (await find()) ? null : { id },
  );
  if (!deleted) throw new Error((await find()) ? missingRight : alreadyDeleted);
}
