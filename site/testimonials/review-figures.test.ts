/*
 * Checks filtering, sorting, featuring and counting on one small set of reviews. The ids are
 * single letters, so an expected order can be written as a word.
 */
import { expect, it } from "vitest";
import { featuredReviews, reviewFigures, shownReviews } from "./review-figures";

/**
 * Listed newest first, as the functions expect. The two providers differ in case and wording, to
 * test the loose match.
 */
const reviews = [
  { id: "a", rating: 5, user_type: "Signal Provider" },
  { id: "b", rating: 3, user_type: "follower" },
  { id: "c", rating: 5, user_type: "Forex Trader" },
  { id: "d", rating: 4, user_type: "provider" },
  { id: "e", rating: 5, user_type: "follower" },
  { id: "f", rating: 4, user_type: "follower" },
  { id: "g", rating: 4, user_type: "follower" },
];

// Ties keep their order both ways, so "lowest" isn't "highest" reversed: d, f and g stay in that
// order in both.
it.each([
  ["all", "newest", "abcdefg"],
  ["provider", "newest", "ad"],
  ["follower", "newest", "bcefg"],
  ["all", "highest", "acedfgb"],
  ["all", "lowest", "bdfgace"],
] as const)("shows %s reviews, %s first", (filter, order, expected) => {
  const ids = shownReviews(reviews, filter, order).map(({ id }) => id);
  expect(ids.join("")).toBe(expected);
});

it("features the five newest good ones", () => {
  // Six reviews have four stars or more; g falls to the limit of five.
  expect(featuredReviews(reviews).map(({ id }) => id)).toEqual(["a", "c", "d", "e", "f"]);
});

it("counts ratings, and knows no average without any", () => {
  // Three fives, three fours and a three add up to 30.
  expect(reviewFigures(reviews)).toMatchObject({ total: 7, average: 30 / 7, fiveStars: 3 });
  expect(reviewFigures(reviews).breakdown.map(({ count }) => count)).toEqual([3, 3, 1, 0, 0]);
  expect(reviewFigures([])).toMatchObject({ total: 0, average: 0, breakdown: Array(5).fill({ share: 0 }) });
});
