import { anyTable, type Changes } from "~/core/backend/any-table";
import type { TableThatTakes } from "~/core/backend/database.gen";
import { inLots, missingRight } from "~/core/backend/rows";
import { unlessDone } from "~/core/backend/stored-once";
import { alreadyDeleted, type TableWithId } from "./decide";

async function stillThere(table: TableWithId, ids: string[]): Promise<boolean> {
  return (await inLots(ids, (some) => anyTable(table).select("id").in("id", some))).length > 0;
}

/**
 * Some of the rows may have been deleted before, which is no failure. When none has changed, either all were deleted,
 * or the row rules refused the change without an error.
 */
async function expectSome(table: TableWithId, ids: string[], changed: unknown[]): Promise<void> {
  if (changed.length > 0) return;
  throw new Error((await stillThere(table, ids)) ? missingRight : alreadyDeleted);
}

/** Changes all rows that a member of staff has selected. */
export async function changeSelected<Name extends TableWithId & TableThatTakes<"update">>(
  table: Name,
  ids: string[],
  changes: Changes<Name>,
): Promise<void> {
  const changed = await inLots(ids, (some) => anyTable(table).update(changes).in("id", some).select("id"));
  await expectSome(table, ids, changed);
}

/** Deletes all rows that a member of staff has selected, and tells how many were still there. */
export async function deleteSelected(table: TableWithId & TableThatTakes<"delete">, ids: string[]): Promise<number> {
  const deleted = await unlessDone(
    inLots(ids, (some) => anyTable(table).delete().in("id", some).select("id")),
    async () => ((await stillThere(table, ids)) ? null : ids.map((id) => ({ id }))),
  );
  await expectSome(table, ids, deleted);
  return deleted.length;
}
