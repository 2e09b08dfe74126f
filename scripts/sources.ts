import { createHash } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

const root = join(import.meta.dirname, "..");
const notSource = new Set(["node_modules", "build", "backend", "e2e", "scripts", "shots"]);
/** The few scripts that decide what the site's files look like. */
const builders = [
  "blog-feed",
  "build-site",
  "built-content",
  "bundle-script",
  "chunk-groups",
  "compress-assets",
  "early-reads",
  "icon-files",
  "page-policy",
].map((name) => join("scripts", `${name}.ts`));

function* filesBelow(folder: string): Generator<string> {
  const entries = readdirSync(join(root, folder), { withFileTypes: true }).sort((a, b) => (a.name < b.name ? -1 : 1));
  for (const entry of entries) {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) yield* filesBelow(path);
    else if (!/\.test\.tsx?$/.test(entry.name)) yield path;
  }
}

/** Changes with every file that goes into the site, and with the settings that are fixed into it. */
export function siteState(settings: unknown): string {
  const state = createHash("sha256").update(JSON.stringify(settings));
  const entries = readdirSync(root, { withFileTypes: true }).filter(
    ({ name }) => !name.startsWith(".") && !notSource.has(name),
  );
  const files = entries.flatMap((entry) => (entry.isDirectory() ? [...filesBelow(entry.name)] : [entry.name]));
  for (const file of [...builders, ...files]) state.update(file).update(readFileSync(join(root, file)));
  return state.digest("hex");
}
