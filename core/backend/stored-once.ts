import { newId } from "../new-id";
import { anyTable } from "./any-table";
import type { Table, Tables, TablesInsert, TableThatTakes } from "./database.gen";
import { oneOrNone, rowsOf, savedRow } from "./rows";

type Request<T> = Parameters<typeof oneOrNone<T>>[0];

/**
 * Makes a change, and looks it up if its answer got lost, since most often it was made all the same. `lookUp` gives
 * what has changed, or null if nothing has; then the change has failed.
 */
export const unlessDone = <T>(change: Promise<T>, lookUp: () => Promise<T | null>): Promise<T> =>
  change.catch(async (error) => {
    const done = error.code ? null : await lookUp().catch(() => null);
    if (done === null) throw error;
    return done;
  });

/**
 * Stores a row whose identifier the page has chosen. If the row exists already, or no answer comes, it is looked up:
 * this try or an earlier one may have stored it.
 */
export async function storedOnce<T>(
  insert: Request<T>,
  read: () => Request<T>,
  otherwise = "The message was not stored",
): Promise<NonNullable<T>> {
  try {
    return await savedRow(insert, otherwise);
  } catch (error) {
    const { code } = error as { code?: string };
    const stored = !code || code === "23505" ? await oneOrNone(read()) : null;
    if (!stored) throw error;
    return stored;
  }
}

/** Identifiers of rows that may have been stored though no answer came. The key is what was typed. */
const tried = new Map<string, string>();

function triedAs(name: Table, typed: object) {
  const words = JSON.stringify([name, typed]);
  const id = tried.get(words) ?? newId();
  tried.set(words, id);
  return { id, settle: () => tried.delete(words) };
}

/**
 * Adds a row that must not be stored twice. Whoever tries again with the same words, after an answer got lost, gets the
 * row of the first try. If the row holds more than was typed, such as the time, `typed` says what to compare.
 */
export async function insertOnce<Name extends TableThatTakes<"insert">>(
  name: Name,
  row: TablesInsert<Name>,
  typed: object = row,
): Promise<Tables<Name>> {
  const { id, settle } = triedAs(name, typed);
  const insert = anyTable(name).insert({ ...row, id });
  const stored = await storedOnce(
    insert.select().maybeSingle(),
    () => anyTable(name).select().eq("id", id).maybeSingle(),
    "The row was not stored",
  );
  settle();
  return stored;
}

/**
 * The same for a row that its sender can't read. Without an answer it is sent again: a conflict then tells that it was
 * stored.
 */
export async function handInOnce<Name extends TableThatTakes<"insert">>(
  name: Name,
  row: TablesInsert<Name>,
): Promise<void> {
  const { id, settle } = triedAs(name, row);
  const insert = () =>
    rowsOf(anyTable(name).insert({ ...row, id })).catch((error) => {
      if (error.code !== "23505") throw error;
    });
  await insert().catch((error) => {
    if (error.code) throw error;
    return insert();
  });
  settle();
}
