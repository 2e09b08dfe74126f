import { createHash } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

const root = join(import.meta.dirname, "..");
/** Folders of which nothing goes into the site. What builds it lies in `scripts/site/`, which is added below. */
const apart = new Set(["node_modules", "build", "backend", "docs", "e2e", "scripts", "shots"]);

function* filesIn(folder: string, without = new Set<string>()): Generator<string> {
  const entries = readdirSync(join(root, folder), { withFileTypes: true }).sort((a, b) => (a.name < b.name ? -1 : 1));
  for (const entry of entries) {
    const path = join(folder, entry.name);
    if (entry.name.startsWith(".") || without.has(entry.name)) continue;
    if (entry.isDirectory()) yield* filesIn(path);
    else if (!/\.(test\.tsx?|md)$/.test(entry.name)) yield path;
  }
}

/** A digest of all files that go into the site and of the settings that are built into it. */
export function siteState(settings: unknown): string {
  const state = createHash("sha256").update(JSON.stringify(settings));
  for (const file of [...filesIn("", apart), ...filesIn("scripts/site")]) {
    state.update(file).update(readFileSync(join(root, file)));
  }
  return state.digest("hex");
}
