import { newId } from "../new-id";
import { anyTable } from "./any-table";
import type { Table, Tables, TablesInsert, TableThatTakes } from "./database.gen";
import { oneOrNone, rowsOf, savedRow } from "./rows";

type Request<T> = Parameters<typeof oneOrNone<T>>[0];

/**
 * A change whose answer got lost has most often been made. `lookUp` gives what then stands there, or null: nobody is told
 * of a failure, and decides a second time, when all went well.
 */
export const unlessDone = <T>(change: Promise<T>, lookUp: () => Promise<T | null>): Promise<T> =>
  change.catch(async (error) => {
    const done = error.code ? null : await lookUp().catch(() => null);
    if (done === null) throw error;
    return done;
  });

/**
 * Stores a row under an identifier of ours. A conflict means that an earlier try had arrived, though its answer had
 * not; without any answer, this one may have.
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

/** The identifiers of rows that may have been stored, by what they say. */
const tried = new Map<string, string>();

function triedAs(name: Table, typed: object) {
  const words = JSON.stringify([name, typed]);
  const id = tried.get(words) ?? newId();
  tried.set(words, id);
  return { id, settle: () => tried.delete(words) };
}

/**
 * Adds a row whose double would cost somebody something. Whoever tries again after an answer got lost, with the same
 * words, gets the row of the first try. Where the row holds more than was typed, such as the time, `typed` is compared.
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

/** The same for a row that only others may read. A second try finds out whether the first had arrived. */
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
