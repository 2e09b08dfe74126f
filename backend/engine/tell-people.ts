import type { Database } from "../server/database";

/** Tells everybody of what has happened, some at a time, so that others get their turn at the database in between. */
export async function tellPeople(db: Database): Promise<void> {
  let isMore = true;
  while (isMore) {
    const [step] = await db.service((sql) => sql<{ more: boolean }>("select tell_next() as more"));
    isMore = step?.more === true;
  }
}
