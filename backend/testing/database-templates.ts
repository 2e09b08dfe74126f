import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import type { Database } from "../server/database";

interface Template {
  /** The files and values that decide what is in the database. */
  sources: () => string[];
  fill: (db: Database) => Promise<void>;
}

const backend = join(import.meta.dirname, "..");
const read = (file: string) => readFileSync(join(backend, file), "utf8");

function sourcesIn(folder: string): string[] {
  const files = readdirSync(join(backend, folder), { recursive: true, encoding: "utf8" }).sort();
  return files.filter((file) => /(?<!\.test)\.(sql|ts)$/.test(file)).map((file) => file + read(join(folder, file)));
}

const fixture = () => ["schema/auth.sql", "server/rest/fixture.sql"].map(read);

/**
 * The databases that tests open copies of. Each `fill` imports what it needs by itself, since only one process runs it.
 */
export const templates = {
  /** The whole schema, without any people. */
  schema: {
    sources: () => sourcesIn("schema"),
    async fill(db) {
      const { loadSchema } = await import("../schema/load");
      await loadSchema((sql) => db.run(sql));
    },
  },
  /** Made anew each hour, since the times in the sample data count from when they were made. */
  "sample-data": {
    sources: () => [...["schema", "seed", "server/dev"].flatMap(sourcesIn), `${Math.floor(Date.now() / 3_600_000)}`],
    async fill(db) {
      const { filling } = await import("../server/open-database");
      const { settingsFrom } = await import("../server/settings");
      await filling(settingsFrom({}))(db);
    },
  },
  /** A few tables, so small that a test can name every row. */
  "rest-fixture": {
    sources: fixture,
    async fill(db) {
      for (const script of fixture()) await db.run(script);
    },
  },
} satisfies Record<string, Template>;

export type TemplateName = keyof typeof templates;
