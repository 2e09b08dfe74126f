/*
 * Derives three TypeScript texts from the database schema and its plan prices, then writes them to
 * `core/backend` or, with `--check`, compares them with the files there. All texts are complete
 * before the first file is touched, so a failing query leaves the old files as they were.
 */
import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { planPrices } from "../backend/schema/plan-prices";
import { rowTypes } from "../backend/schema/row-types";
import { triggerEffects } from "../backend/schema/trigger-effects";
import { openCopy } from "../backend/testing/database-copy";

/** Writes the files that tell the pages about the schema. With `--check` it fails when they no longer fit it. */
const db = await openCopy("schema").catch(({ message }) => {
  console.error(message);
  process.exit(1);
});
const prices = await db.service(planPrices);
const files = {
  "database.gen.ts": await rowTypes(db),
  "triggers.gen.ts": await triggerEffects(db),
  "plan-prices.gen.ts": [
    "// Made from backend/schema/plan-prices.sql by `npm run types`. Not to be edited.",
    "/** What a month of each plan costs, in dollars and in the other coins' own units. */",
    `export const planPrices = ${JSON.stringify(prices, null, 2)};`,
  ].join("\n"),
};
await db.close();

for (const [name, text] of Object.entries(files)) {
  const file = join(import.meta.dirname, "../core/backend", name);
  // Both branches add the same final newline, without which a freshly written file would fail the
  // check.
  if (!process.argv.includes("--check")) writeFileSync(file, `${text}\n`);
  else if (readFileSync(file, "utf8") !== `${text}\n`) {
    console.error(`${name} no longer fits the schema. Run: npm run types`);
    // The check ends at the first file that differs, so later ones aren't named.
    process.exit(1);
  }
}
