/*
 * Checks how followers are counted and searched, on one small list that holds the awkward cases:
 * missing names, a missing profile and dates close to a month's edge.
 */
import { expect, it } from "vitest";
import { countFollowers, type Follower, searchFollowers } from "./followers";

const follower = (since: Date, full_name: string | null, username: string | null, is_premium = false): Follower => ({
  id: `${full_name}`,
  user_id: `${username}`,
  created_at: since.toISOString(),
  profile: { user_id: `${username}`, full_name, username, avatar_url: null, is_premium },
});

/**
 * Months count from 0, so 2 is March. The second entry is an hour before March 2026 and the third
 * is in March 2025, so neither belongs to the month.
 */
const followers = [
  follower(new Date(2026, 2, 1), "Zed Trading", "annex", true),
  follower(new Date(2026, 1, 28, 23), null, "Anna"),
  follower(new Date(2025, 2, 15), "Hannah Weiss", null),
  { ...follower(new Date(2026, 2, 2), null, null), profile: null },
];

it("counts this calendar month, and as premium whose own profile says so", () => {
  // The two of March 2026 make `thisMonth` 2. The one without a profile still counts there and in
  // the total.
  expect(countFollowers(followers, new Date(2026, 2, 2))).toEqual({ total: 4, premium: 1, thisMonth: 2 });
});

it.each([
  ["ann", ["Anna", null]],
  ["ZED", ["annex"]],
  ["", ["annex", "Anna", null, undefined]],
  ["anonymous", []],
])("finds for %j who is called so", (search, names) => {
  expect(searchFollowers(followers, search).map(({ profile }) => profile?.username)).toEqual(names);
});
