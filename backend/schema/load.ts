import { readFile } from "node:fs/promises";

/** In this order: a row rule, key or view may name only what an earlier file made. */
export const schemaFiles = [
  "auth.sql",
  "base.sql",
  // a colleague's tables without foreign keys to others' may stand anywhere from here on
  "feed.sql",
  "finish.sql",
];

export async function loadSchema(exec: (sql: string) => Promise<unknown>) {
  for (const file of schemaFiles) {
    const sql = await readFile(new URL(file, import.meta.url), "utf8");
    try {
      await exec(sql);
    } catch (error) {
      throw new Error(`${file}: ${error instanceof Error ? error.message : error}`, { cause: error });
    }
  }
}
