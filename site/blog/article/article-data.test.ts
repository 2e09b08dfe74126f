/*
 * Checks both sources of an article's description: its own text, returned unchanged, and the one
 * put together from keyword and opening.
 */
import { expect, it } from "vitest";
import { articleDescription } from "./article-data";
import type { FullArticle } from "./article-reads";

it.each([
  [{ meta_description: "What a spread costs you." }, "What a spread costs you."],
  [{ meta_description: null }, "Learn spreads — Brokers earn by it. So do you"],
])("describes an article in its authors' words, or by its beginning", (more, text) => {
  // Two sentences, fewer than the three allowed, so the opening is kept whole.
  const body = { opening: "Brokers earn by it. So do you" };
  expect(articleDescription({ target_keywords: ["Spreads"], body, ...more } as FullArticle)).toBe(text);
});
