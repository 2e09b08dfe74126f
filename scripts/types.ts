import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { loadSchema } from "../backend/schema/load";
import { rowTypes } from "../backend/schema/row-types";
import { Database } from "../backend/server/database";

const file = join(import.meta.dirname, "../core/backend/database.gen.ts");

/** Writes the row types, or with `--check` fails when the written ones no longer fit the schema. */
const db = await Database.open(null);
await loadSchema((script) => db.run(script));
const types = `${await rowTypes(db)}\n`;
await db.close();

if (!process.argv.includes("--check")) writeFileSync(file, types);
else if (readFileSync(file, "utf8") !== types) {
  console.error("The row types no longer fit the schema. Run: npm run types");
  process.exit(1);
}
