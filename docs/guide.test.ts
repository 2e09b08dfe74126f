import { existsSync, readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, it } from "vitest";
import { sourceTexts } from "~/scripts/source-texts";

const texts = sourceTexts();
const paths = [...texts.keys()];
const words = new Set([...texts.values()].flatMap((text) => text.match(/\w+/g) ?? []));

function isThere(name: string): boolean {
  if (!/[./]/.test(name)) return words.has(name);
  return existsSync(join(import.meta.dirname, "..", name)) || paths.some((path) => path.endsWith(`/${name}`));
}

it.each(readdirSync(import.meta.dirname).filter((file) => file.endsWith(".md")))("%s names what is there", (file) => {
  const text = readFileSync(join(import.meta.dirname, file), "utf8");
  const names = [...text.matchAll(/`(\w[\w./-]*)`/g)].map(([, name = ""]) => name);
  expect(names.length).toBeGreaterThan(10);
  expect(names.filter((name) => !isThere(name))).toEqual([]);
});
