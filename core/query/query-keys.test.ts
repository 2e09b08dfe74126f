import { expect, it } from "vitest";
import { sourceTexts } from "~/scripts/source-texts";

it("gives no two reads the same key: each would show what the other has read", () => {
  const texts = [...sourceTexts()].filter(([path]) => !/^(backend|e2e)\/|\.test\./.test(path)).map(([, text]) => text);
  const keys = texts.flatMap((text) =>
    [...text.matchAll(/queryKey: (\["[^\]]*\])/g)].map(([, key = ""]) => key.replace(/\s+/g, "")),
  );
  expect(keys.length).toBeGreaterThan(100);
  expect(keys.filter((key, at) => keys.indexOf(key) < at)).toEqual([]);
});
