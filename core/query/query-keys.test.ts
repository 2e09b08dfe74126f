import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, it } from "vitest";

const root = join(import.meta.dirname, "../..");

function* sources(): Generator<string> {
  const folders = readdirSync(root, { withFileTypes: true }).filter(
    (entry) => entry.isDirectory() && !/^(\..*|node_modules|build|backend|e2e)$/.test(entry.name),
  );
  for (const { name } of folders) {
    for (const file of readdirSync(join(root, name), { recursive: true, encoding: "utf8" })) {
      if (/(?<!\.test)\.tsx?$/.test(file)) yield readFileSync(join(root, name, file), "utf8");
    }
  }
}

it("gives no two reads the same key: each would show what the other has read", () => {
  const keys = [...sources()].flatMap((source) =>
    [...source.matchAll(/queryKey: (\["[^\]]*\])/g)].map(([, key = ""]) => key.replace(/\s+/g, "")),
  );
  expect(keys.length).toBeGreaterThan(100);
  expect(keys.filter((key, at) => keys.indexOf(key) < at)).toEqual([]);
});
