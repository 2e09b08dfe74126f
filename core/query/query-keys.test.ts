import { expect, it } from "vitest";
import { sourceTexts } from "~/scripts/source-texts";

/** The parts of a key as it is written in the code. Only those in quotes tell their value. */
const partsOf = (key: string): string[] =>
  key
    .split(",")
    .map((part) => part.trim())
    .filter(Boolean);

/** Whether the values of two keys can be the same, as those of `["provider", userId]` and `["provider", providerId]`. */
function canBeEqual(one: string[], other: string[]): boolean {
  const isOpen = [...one, ...other].some((part) => part.startsWith("..."));
  const differs = (part: string, at: number) =>
    part.startsWith('"') && other[at]?.startsWith('"') && part !== other[at];
  return (isOpen || one.length === other.length) && !one.some(differs);
}

it("gives no two reads the same key: each would show what the other has read", () => {
  const texts = [...sourceTexts()].filter(([path]) => !/^(backend|e2e)\/|\.test\./.test(path)).map(([, text]) => text);
  const keys = texts.flatMap((text) =>
    [...text.matchAll(/(?:queryKey(?::| =)|newestRows\("\w+",) \[("[^\]]*)\]/g)].map(([, key = ""]) => partsOf(key)),
  );
  expect(keys.length).toBeGreaterThan(100);
  const pairs = keys.flatMap((key, at) => keys.slice(0, at).map((earlier) => [earlier, key] as const));
  expect(pairs.filter(([earlier, key]) => canBeEqual(earlier, key))).toEqual([]);
});
