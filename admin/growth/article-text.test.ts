/*
 * Checks which message `articleText` gives around its limit, for blank text and for embedded
 * pictures.
 */
import { expect, it } from "vitest";
import { articleText } from "./article-text";

// An é takes two bytes, so 100,001 of them count as 200,002.
it.each([
  ["a".repeat(200_000), undefined],
  ["é".repeat(100_001), "At most 200,000 characters. These are 200,002."],
  [`<img src="data:image/png;base64,${"A".repeat(200_000)}">`, expect.stringContaining("A picture was pasted")],
  ['<img src="data:image/gif;base64,R0lGOD">', undefined],
  [" ", "Write it"],
])("says what is wrong with a long text (%#)", (text, fault) =>
  expect(articleText("Write it").safeParse(text).error?.issues[0]?.message).toEqual(fault),
);
