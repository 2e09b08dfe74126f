import type { Remedy } from "~/ui/remedy";
import { refusedName, tooLong } from "./always-told";

/** What the backend client answers; a failure is a value, not a throw. */
export interface Answer<T> {
  data: T;
  error: { message: string; code?: string } | null;
}

export const missingRight = "You don't have the right to change this.";

/** The database's messages when a table's rules or the trigger that guards single columns refuse a change. */
const missesRight = /row-level security|^column \w+ may not be changed/;

/** The name of a check on a text's length tells the column and its limit: "meta_description_up_to_20_000". */
const endOfColumn = /"(\w+)_up_to_([\d_]+)"$/;

/** Codes for a column, table or procedure that doesn't exist: the page is older than its renaming or removal. */
const isUnknown = /^(42703|42P01|42883|PGRST20[0-5])$/;

const reload: Remedy = { label: "Load the page anew", onClick: () => window.location.reload() };

/** People read this in place of messages that speak of tables. The original goes to the browser's console. */
function inOurWords({ message, code = "" }: { message: string; code?: string }): object | null {
  const [, column, most] = endOfColumn.exec(message) ?? [];
  if (column) {
    const limit = `up to ${most?.replace("_", ",")} characters fit.`;
    return { message: `The ${column.replaceAll("_", " ")} is too long: ${limit}`, code: tooLong };
  }
  const isMissingRight = missesRight.test(message);
  if (!isMissingRight && !isUnknown.test(code)) return null;
  console.error(message);
  return isMissingRight
    ? { message: missingRight }
    : { message: "Vornacle was updated after this page was opened.", remedy: reload };
}

/** The client answers a refusal as a plain record. Whoever catches it expects an error with a message. */
function asError(error: { message: string; code?: string }): Error {
  if (error instanceof Error) return error;
  const words = inOurWords(error);
  return Object.assign(new Error(), error, words && { ...words, cause: error });
}

/** Whether the backend refuses a name that somebody chooses: its reason belongs to the name's field. */
export const isRefusedName = (error: object): boolean => "code" in error && error.code === refusedName;

/** The rows of a read, or the backend's error thrown for the query cache. */
export async function rowsOf<T>(request: PromiseLike<Answer<T>>): Promise<NonNullable<T>> {
  const { data, error } = await request;
  if (error) throw asError(error);
  return (data ?? []) as NonNullable<T>;
}

/** The rows of a read that asks for one page of them, `{ count: "exact" }`, and how many there are in all. */
export async function countedRows<T>(
  request: PromiseLike<Answer<T[] | null> & { count: number | null }>,
): Promise<{ rows: T[]; total: number }> {
  const answer = await request;
  return { rows: await rowsOf(Promise.resolve(answer)), total: answer.count ?? 0 };
}

/** The one row of a `maybeSingle` read, or null when there is none. */
export async function oneOrNone<T>(request: PromiseLike<Answer<T>>): Promise<T> {
  const { data, error } = await request;
  if (error && error.code !== "PGRST116") throw asError(error);
  return error ? (null as T) : data;
}

/**
 * A write of one row. The row rules refuse an update or delete by changing nothing and reporting no error, so the
 * write must ask for its row back (`.select().maybeSingle()`), and no row is a failure with the given sentence.
 */
export async function savedRow<T>(request: PromiseLike<Answer<T>>, otherwise: string): Promise<NonNullable<T>> {
  const row = await oneOrNone(request);
  if (row === null || row === undefined) throw new Error(otherwise);
  return row;
}

/** For `select("*", countOnly)`, whose count `countOf` gives: no row is sent. */
export const countOnly = { count: "exact", head: true } as const;

/** An exact count. A failed count has no message of its own, and must not look like zero. */
export async function countOf(
  request: PromiseLike<{ count: number | null; error: { message: string } | null }>,
): Promise<number> {
  const { count, error } = await request;
  if (error || count === null) throw error ? asError(error) : new Error("The count is missing");
  return count;
}

/** Reads up to `most` rows, and fewer where the backend refuses so many at once because their texts are long. */
async function asManyAsFit<T>(most: number, read: (most: number) => PromiseLike<Answer<T[] | null>>) {
  for (let asked = most; ; asked = Math.ceil(asked / 10)) {
    const answer = await read(asked);
    if (answer.error?.code === "54000" && asked > 1) continue;
    const rows = await rowsOf<T[] | null>(Promise.resolve(answer));
    return { rows, isLast: rows.length < asked };
  }
}

/**
 * Up to `most` rows, or fewer where people have written long texts. `read` limits its request to the number it is
 * given.
 */
export const firstRows = async <T>(
  most: number,
  read: (most: number) => PromiseLike<Answer<T[] | null>>,
): Promise<T[]> => (await asManyAsFit(most, read)).rows;

/** The service answers at most a thousand rows at a time, without saying that there are more. */
async function allOf<T>(next: (all: T[], most: number) => PromiseLike<Answer<T[] | null>>): Promise<T[]> {
  const all: T[] = [];
  for (;;) {
    const { rows, isLast } = await asManyAsFit(1000, (most) => next(all, most));
    all.push(...rows);
    if (isLast) return all;
  }
}

/** Every row of a read. */
export const allRows = <T>(range: (from: number, to: number) => PromiseLike<Answer<T[] | null>>): Promise<T[]> =>
  allOf<T>((all, most) => range(all.length, all.length + most - 1));

interface Dated {
  id: string;
  created_at: string;
}

interface DatedRead<T> extends PromiseLike<Answer<T[] | null>> {
  filter(column: string, operator: string, value: unknown): this;
  or(filters: string): this;
  order(column: string, options: { ascending: boolean }): this;
  limit(count: number): this;
}

/**
 * Every row of a long table, newest first. Each request goes on from the last row that came, while with `allRows` the
 * database counts through all earlier rows each time. `read` makes the request with its columns and filters, but
 * without an order.
 */
export const allFromNewest = <T extends Dated>(read: () => DatedRead<T>): Promise<T[]> =>
  allOf<T>((all, most) => {
    const last = all.at(-1);
    const rest = last
      ? read()
          .filter("created_at", "lte", last.created_at)
          .or(`created_at.lt.${quoted(last.created_at)},id.lt.${last.id}`)
      : read();
    return rest.order("created_at", { ascending: false }).order("id", { ascending: false }).limit(most);
  });

/** The same in the order of `key`, for rows that needn't have a date. */
export const allByKey = <Key extends string, T extends Record<Key, string>>(
  key: Key,
  read: () => Pick<DatedRead<T>, "filter" | "order" | "limit" | "then">,
): Promise<T[]> =>
  allOf<T>((all, most) => {
    const last = all.at(-1);
    const rest = last ? read().filter(key, "gt", last[key]) : read();
    return rest.order(key, { ascending: true }).limit(most);
  });

const lot = 100;

const lotsOf = (ids: string[]): string[][] =>
  Array.from({ length: Math.ceil(ids.length / lot) }, (_, at) => ids.slice(at * lot, (at + 1) * lot));

/** Reads by a long list of identifiers in lots, since an address can't grow without end. */
export const inLots = async <T>(
  ids: string[],
  read: (ids: string[]) => PromiseLike<Answer<T[] | null>>,
): Promise<T[]> => (await Promise.all(lotsOf(ids).map((some) => rowsOf(read(some))))).flat();

/** The same where each identifier can have any number of rows. */
export const allRowsInLots = async <T>(
  ids: string[],
  range: (ids: string[], from: number, to: number) => PromiseLike<Answer<T[] | null>>,
): Promise<T[]> => (await Promise.all(lotsOf(ids).map((some) => allRows((from, to) => range(some, from, to))))).flat();

/** Typed text inside a pattern: its own `%`, `_` and `*` stand for themselves. */
const literal = (text: string): string => text.replace(/[\\%_]/g, "\\$&").replaceAll("*", "_");

/** A pattern that finds typed text anywhere. */
export const containing = (text: string): string => `%${literal(text)}%`;

/** A pattern that finds what begins with typed text. */
export const startingWith = (text: string): string => `${literal(text)}%`;

/** A value inside `or()`, where commas, parentheses and quotes would otherwise be syntax. */
export const quoted = (value: string): string => `"${value.replace(/[\\"]/g, "\\$&")}"`;
