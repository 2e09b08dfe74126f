import { readFile } from "node:fs/promises";
import type { Database } from "../database";

/** Keeps the freshly made sample data, for resets. */
export async function keepSeed(db: Database): Promise<void> {
  await db.run(await readFile(new URL("seed-copy.sql", import.meta.url), "utf8"));
}

/** Brings the sample data back. It ends all sessions, since none was open when the data was made. */
export const restoreSeed = (db: Database): Promise<void> => db.run("select seed.restore()");
