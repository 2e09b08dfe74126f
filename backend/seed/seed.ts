import type { Database } from "../server/database";

/** Fills a fresh database with people, signals and messages whose times lie relative to `now`. */
export async function seed(_db: Database, _options: { password: string; now: Date }): Promise<void> {}
