import type { Database } from "../server/database";
import { log } from "../server/log";

/** One alert for each task, until staff have resolved it. */
const raiseAlert = `
  insert into system_alerts (title, description, error_code, severity)
  select 'The engine failed: ' || $1, left($2, 2000), 'ENGINE_' || upper(replace($1, ' ', '_')), 'high'
  where not exists (
    select from system_alerts where error_code = 'ENGINE_' || upper(replace($1, ' ', '_')) and status <> 'resolved')`;

export const reasonOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));

export async function tellOfFailure(db: Database, task: string, reason: string): Promise<void> {
  log("engine", reason);
  // Without a database there is no alert either.
  await db.service((sql) => sql(raiseAlert, [task, reason])).catch(() => {});
}

/** Does one piece of a run. What fails is told to staff and holds up nothing else. */
export async function attempt<T>(db: Database, task: string, work: () => Promise<T>): Promise<T | null> {
  try {
    return await work();
  } catch (error) {
    await tellOfFailure(db, task, reasonOf(error));
    return null;
  }
}
