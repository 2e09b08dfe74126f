/*
 * Checks how a title becomes an address and how the editor's values become columns.
 */
import { expect, it } from "vitest";
import { formOfPost, slugifyTitle, toBlogPostPayload } from "./post-form";

// Accented letters are dropped, not replaced: "Día" becomes "da". A title of signs alone shrinks
// to one dash, which is then cut off.
it.each([
  ["  Hello World  ", "hello-world"],
  ["Risk & Reward: 2 Rules!", "risk-reward-2-rules"],
  ["Día de Trading", "da-de-trading"],
  ["--- ¿? ---", ""],
])("%j has the address %j", (title, slug) => expect(slugifyTitle(title)).toBe(slug));

it("stores what was typed without blanks around it, and nothing where only blanks were", () => {
  const typed = { ...formOfPost(), title: " Gold ", slug: " gold ", content: " <p>Up.</p>\n", excerpt: "  " };
  expect(toBlogPostPayload({ ...typed, target_keywords: " forex, , crypto, " })).toMatchObject({
    title: "Gold",
    slug: "gold",
    content: " <p>Up.</p>\n",
    excerpt: null,
    scheduled_publish_at: null,
    target_keywords: ["forex", "crypto"],
  });
  // Commas with only blanks between them give null, not an empty list.
  expect(toBlogPostPayload({ ...typed, target_keywords: " , ," }).target_keywords).toBeNull();
});
