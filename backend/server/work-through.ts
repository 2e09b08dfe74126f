import { reasonOf, tellOfFailure } from "./attempt";
import type { Database } from "./database";

/** An entry of a queue, or several that are done together, such as all alerts in one mail. */
interface Due {
  key: string | string[];
}

/** A condition for the query of what is due: leaves out entries that are set aside. */
export const isInQueue = (queue: string, key: string): string => `not exists (
  select from set_aside where queue = '${queue}' and entry = ${key} and try_at > now())`;

/**
 * Sets entries aside for a minute at first, and then each time for as long as they have waited by then. One whose last
 * try was due an hour ago has been done since, and begins anew.
 */
const setAside = `
  insert into set_aside as a (queue, entry, reason, try_at)
  select $1, entry, left($3, 2000), now() + interval '1 minute' from json_array_elements_text(($2::text)::json) entry
  on conflict (queue, entry) do update set (reason, since, try_at) = (
    select excluded.reason, first_failure, now() + greatest(now() - first_failure, interval '1 minute')
    from (select case when a.try_at > now() - interval '1 hour' then a.since else now() end) waited (first_failure))`;

/**
 * Does what is due in a queue, and answers whether there was anything. If a piece fails, it is set aside with its
 * reason, staff are told, and the next one follows.
 */
export async function workThrough<T extends Due>(
  db: Database,
  queue: string,
  due: string,
  work: (piece: T) => Promise<unknown>,
): Promise<boolean> {
  const pieces = await db.service((sql) => sql<T>(due));
  for (const piece of pieces) {
    try {
      await work(piece);
    } catch (error) {
      const keys = [piece.key].flat();
      const reason = reasonOf(error);
      await tellOfFailure(db, queue, `${keys[0]}: ${reason}`);
      await db.service((sql) => sql(setAside, [queue, JSON.stringify(keys), reason]));
    }
  }
  return pieces.length > 0;
}
