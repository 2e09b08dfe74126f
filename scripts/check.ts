import { step } from "./step";

/** Formatting, lint and types, in a few seconds. All three run to their end, even if one of them finds something. */
const passed = await Promise.all([
  step("Formatting and lint", "@biomejs/biome/bin/biome", ["ci", "--error-on-warnings", "--colors=off"]),
  step("Types", "typescript/bin/tsc", ["--noEmit", "-p", "."]),
  step("Row types", "tsx/dist/cli.mjs", ["scripts/types.ts", "--check"]),
  step("Names of columns and tables", "tsx/dist/cli.mjs", ["scripts/names.ts"]),
]);
if (passed.includes(false)) process.exit(1);
