import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { rowTypes } from "../backend/schema/row-types";
import { openSchema } from "../backend/schema/test-database";
import { triggerEffects } from "../backend/schema/trigger-effects";

/** Writes what the pages know of the schema, or with `--check` fails when what is written no longer fits it. */
const db = await openSchema();
const files = { "database.gen.ts": await rowTypes(db), "triggers.gen.ts": await triggerEffects(db) };
await db.close();

for (const [name, text] of Object.entries(files)) {
  const file = join(import.meta.dirname, "../core/backend", name);
  if (!process.argv.includes("--check")) writeFileSync(file, `${text}\n`);
  else if (readFileSync(file, "utf8") !== `${text}\n`) {
    console.error(`${name} no longer fits the schema. Run: npm run types`);
    process.exit(1);
  }
}
