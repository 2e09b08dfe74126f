import { readFileSync } from "node:fs";
import { join } from "node:path";
import { sourceTexts } from "./source-texts";
import { unknownNames } from "./unknown-names";

/** Fails when a page names columns or tables that there are not, or that it forgets to name. */
const types = readFileSync(join(import.meta.dirname, "../core/backend/database.gen.ts"), "utf8");
const [tables = ""] = types.split("\nViews: {"); // reads of a view name the tables behind it
const columns = new Map(
  [...tables.matchAll(/^(\w+): \{\nRow: \{\n(.*?)\n\};/gms)].map(([, table = "", row = ""]) => [
    table,
    new Set(row.split("\n").map((field) => field.split(":")[0] ?? "")),
  ]),
);
if (columns.size === 0) throw new Error("database.gen.ts has another form than this script reads");

const ofPages = /^(?!backend|e2e|scripts)[^.]+\.tsx?$/;
const faults = [...sourceTexts()].flatMap(([path, text]) =>
  ofPages.test(path) ? unknownNames(path, text, columns) : [],
);
for (const fault of faults) console.error(fault);
if (faults.length > 0) process.exit(1);
