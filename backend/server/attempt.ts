import type { Database } from "./database";
import { log } from "./log";
import { raiseAlert } from "./system-alerts";

export const reasonOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));

export async function tellOfFailure(db: Database, task: string, reason: string): Promise<void> {
  log("engine", reason);
  const code = `ENGINE_${task.toUpperCase().replaceAll(" ", "_")}`;
  const alert = { code, title: `The engine failed: ${task}`, text: reason, severity: "high" } as const;
  // This fails, too, when it was the database that failed.
  await db.service((sql) => raiseAlert(sql, alert)).catch(() => {});
}

/** Does one piece of a run. If it fails, staff are told, and the others go on. */
export async function attempt<T>(db: Database, task: string, work: () => Promise<T>): Promise<T | null> {
  try {
    return await work();
  } catch (error) {
    await tellOfFailure(db, task, reasonOf(error));
    return null;
  }
}
