import { step } from "./step";

/** Formatting, lint and types, in a few seconds. */
await Promise.all([
  step("Formatting and lint", "@biomejs/biome/bin/biome", ["ci", "--error-on-warnings", "--colors=off"]),
  step("Types", "typescript/bin/tsc", ["--noEmit", "-p", "."]),
  step("Row types", "tsx/dist/cli.mjs", ["scripts/types.ts", "--check"]),
]);
