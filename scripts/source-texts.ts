import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

const root = join(import.meta.dirname, "..");

/** The text of every source file by its path, for tests about the code as a whole. */
export function sourceTexts(): Map<string, string> {
  const folders = readdirSync(root, { withFileTypes: true }).filter(
    (entry) => entry.isDirectory() && !/^(\..*|node_modules|build)$/.test(entry.name),
  );
  const paths = folders.flatMap(({ name }) =>
    readdirSync(join(root, name), { recursive: true, encoding: "utf8" }).map((path) => join(name, path)),
  );
  return new Map(
    paths.filter((path) => /\.(tsx?|sql)$/.test(path)).map((path) => [path, readFileSync(join(root, path), "utf8")]),
  );
}
