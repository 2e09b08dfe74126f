import { readFile } from "node:fs/promises";
import type { Database } from "../database";
import { tellUnchanged } from "../unchanged-rows";

export const seedCopyScript = new URL("seed-copy.sql", import.meta.url);

/** Keeps the freshly made sample data, for resets. */
export async function keepSeed(db: Database): Promise<void> {
  await db.run(await readFile(seedCopyScript, "utf8"));
}

/** Sample data of an earlier day looks as it did when it was made. */
export const catchUp = async (db: Database): Promise<void> =>
  tellUnchanged((await db.engine.transaction(({ query }) => query("select seed.catch_up() as row"))).rows);

/** Brings the sample data back. It ends all sessions, since none was open when the data was made. */
export const restoreSeed = (db: Database): Promise<void> => db.run("select seed.restore(); select seed.catch_up()");
