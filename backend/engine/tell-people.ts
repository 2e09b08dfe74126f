import type { Database } from "../server/database";

/** Tells some people of what has happened, and says whether there was anything to tell. Others get their turn in between. */
export async function tellNext(db: Database): Promise<boolean> {
  const [step] = await db.service((sql) => sql<{ more: boolean }>("select tell_next() as more"));
  return step?.more === true;
}

export async function tellEverybody(db: Database): Promise<void> {
  while (await tellNext(db));
}
