import { z } from "zod";
import type { Row, Sql } from "../../server/database";
import { Refusal } from "../../server/http";

/** One kind of thing that the API lists and shows. */
export interface Resource {
  scope: string;
  /** The rows that the key's owner may see, with the columns that are shown. */
  list: (sql: Sql, query: Record<string, string>) => Promise<Page>;
  one: (sql: Sql, id: string) => Promise<Row | undefined>;
}

export interface Page {
  data: Row[];
  next_cursor: string | null;
}

const pageSize = 50;

/** One row more than a page holds, which tells whether another page follows. */
export const rowsToRead = pageSize + 1;

/** A time as the API writes it. */
export const inUtc = (column: string) =>
  `to_char(${column} at time zone 'UTC', 'YYYY-MM-DD"T"HH24:MI:SS.US"Z"') as ${column}`;

const encode = (place: unknown[]) => Buffer.from(JSON.stringify(place)).toString("base64url");

/** A page of what was read. The cursor holds what the last row was sorted by, and its id. */
export function pageOf(rows: Row[], sortedBy: string): Page {
  const data = rows.slice(0, pageSize);
  const last = data.at(-1);
  return { data, next_cursor: last && rows.length > pageSize ? encode([last[sortedBy], last.id]) : null };
}

/** The row behind which a page begins, or two nulls for the first page. */
export function placeOf<T>(cursor: string | undefined, sortedBy: z.ZodType<T>): [T, string] | [null, null] {
  if (cursor === undefined) return [null, null];
  try {
    return z.tuple([sortedBy, z.guid()]).parse(JSON.parse(Buffer.from(cursor, "base64url").toString("utf8"))) as [
      T,
      string,
    ];
  } catch {
    throw new Refusal(400, "cursor must be the next_cursor of the page before.", "bad_request");
  }
}
