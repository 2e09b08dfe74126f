import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { rowTypes } from "../backend/schema/row-types";
import { openSchema } from "../backend/schema/test-database";

const file = join(import.meta.dirname, "../core/backend/database.gen.ts");

/** Writes the row types, or with `--check` fails when the written ones no longer fit the schema. */
const db = await openSchema();
const types = `${await rowTypes(db)}\n`;
await db.close();

if (!process.argv.includes("--check")) writeFileSync(file, types);
else if (readFileSync(file, "utf8") !== types) {
  console.error("The row types no longer fit the schema. Run: npm run types");
  process.exit(1);
}
