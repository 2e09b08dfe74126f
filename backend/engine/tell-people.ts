import type { Database } from "../server/database";
import { isInQueue, workThrough } from "../server/work-through";

/**
 * New signals go first: when a market jumps, thousands of others end at once, and it takes many minutes until everybody
 * has heard of that.
 */
const nextEvent = `
  select id::text as key from alert_events where not is_told and ${isInQueue("alerts", "id::text")}
  order by kind <> 'signal_new', id limit 1`;

/** Tells some people of the next event, and answers whether there was one. Requests get their turn in between. */
export const tellNext = (db: Database): Promise<boolean> =>
  workThrough<{ key: string }>(db, "alerts", nextEvent, ({ key }) =>
    db.service((sql) => sql("select tell_some(($1::text)::bigint)", [key])),
  );

export async function tellEverybody(db: Database): Promise<void> {
  while (await tellNext(db));
}
