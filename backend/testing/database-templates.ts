import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import type { Database } from "../server/database";

interface Template {
  /** Everything that decides what is in the database. */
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

/** The databases that tests open copies of. What fills them is loaded by the one process that does it. */
export const templates = {
  /** The whole schema, without any people. */
  schema: {
    sources: () => sourcesIn("schema"),
    async fill(db) {
      const { loadSchema } = await import("../schema/load");
      await loadSchema((sql) => db.run(sql));
    },
  },
  /** The times of the sample data lie relative to its making, so that it is good for an hour. */
  "sample-data": {
    sources: () => [...["schema", "seed", "server/dev"].flatMap(sourcesIn), `${Math.floor(Date.now() / 3_600_000)}`],
    async fill(db) {
      const { filling } = await import("../server/open-database");
      const { settingsFrom } = await import("../server/settings");
      await filling(settingsFrom({}))(db);
    },
  },
  /** A few tables whose every row a test can name. */
  "rest-fixture": {
    sources: fixture,
    async fill(db) {
      for (const script of fixture()) await db.run(script);
    },
  },
} satisfies Record<string, Template>;

export type TemplateName = keyof typeof templates;
