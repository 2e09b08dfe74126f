/*
 * Tests the calculations behind the leaderboard without drawing anything: the address, the
 * narrowing of rows, the statistics, the rising stars and the figure beside a rank. Most cases are
 * tables of input and expected output. They build their rows with one helper that fills in nulls
 * and zeros, so a case names just the fields it depends on.
 */
import { describe, expect, it } from "vitest";
import type { ProviderRecord } from "../provider-record";
import { leaderboardStatistics, risingStars } from "./leaderboard-figures";
import { describeLeaderboard, plainQuery, readLeaderboardQuery, writeLeaderboardQuery } from "./leaderboard-query";
import { rankMetric } from "./rank-metric";
import { visibleProviders } from "./visible-providers";

/**
 * A fixed time, handed to risingStars as its second argument, keeps the ages in days the same
 * whenever the tests run.
 */
const now = Date.parse("2027-01-31T12:00:00Z");
const daysAgo = (days: number) => new Date(now - days * 86_400_000).toISOString();

const provider = (name: string, known: Partial<ProviderRecord> = {}) =>
  ({
    id: name,
    name,
    specializations: null,
    is_verified: false,
    win_rate: null,
    smoothed_win_rate: null,
    total_signals: 0,
    followers_count: 0,
    total_pnl: null,
    avg_return: null,
    created_at: daysAgo(100),
    ...known,
  }) as ProviderRecord;

describe("the address", () => {
  // The odd inputs each hit one rule. Parsing stops at the x, so 25x gives 25, while -5 and a word
  // aren't above 0 and give 0. Only the exact text true switches the verified filter on. The sort
  // toString is a name that every object inherits, so it checks that only own keys of the sort
  // names count.
  it.each([
    ["", plainQuery, "Ranked by performance score"],
    [
      "sort=avg_return&minTrades=25x&verifiedOnly=true",
      { sort: "avg_return", minTrades: 25, verifiedOnly: true },
      "Ranked by average return · at least 25 signals · verified only",
    ],
    ["sort=name&minTrades=-5&verifiedOnly=1", plainQuery, "Ranked by performance score"],
    ["sort=toString&minTrades=many", plainQuery, "Ranked by performance score"],
  ])("%j is read and put into words", (search, expected, words) => {
    const query = readLeaderboardQuery(new URLSearchParams(search));
    expect(query).toEqual(expected);
    expect(describeLeaderboard(query)).toBe(words);
  });

  it("never asks for more signals than the backend can count", () =>
    expect(readLeaderboardQuery(new URLSearchParams("minTrades=99999999999")).minTrades).toBe(2_147_483_647));

  // A value equal to its default removes the parameter: going back to performance_score leaves
  // just minTrades=10. The last case passes the whole plain query, as the view does when it clears
  // the filters, and the unrelated tab survives.
  it.each([
    ["tab=leaderboard", { sort: "win_rate" as const }, "tab=leaderboard&sort=win_rate"],
    ["sort=win_rate&minTrades=10", { sort: "performance_score" as const }, "minTrades=10"],
    ["verifiedOnly=true", { verifiedOnly: false, minTrades: 50 }, "minTrades=50"],
    ["sort=win_rate&tab=x&verifiedOnly=true&minTrades=10", plainQuery, "tab=x"],
  ])("%j with %j becomes %j", (search, changes, expected) =>
    expect(writeLeaderboardQuery(new URLSearchParams(search), changes).toString()).toBe(expected),
  );
});

// A capital L finds both names with an l, so case is ignored. A single space isn't trimmed and
// matches only the name that contains one. Crypto is found inside the second specialization, a
// provider with null specializations drops out, and the last case shows that text and asset must
// both match.
it.each([
  ["", "all", ["Ann Lee", "bolt", "Cy"]],
  ["L", "all", ["Ann Lee", "bolt"]],
  [" ", "all", ["Ann Lee"]],
  ["", "crypto", ["bolt"]],
  ["ann", "crypto", []],
] as const)("for %j in %s the list shows %j", (search, assets, expected) => {
  const rows = [
    provider("Ann Lee", { specializations: ["Forex"] }),
    provider("bolt", { specializations: ["Swing", "Crypto majors"] }),
    provider("Cy"),
  ];
  expect(visibleProviders(rows, search, assets).map(({ name }) => name)).toEqual(expected);
});

describe("the statistics", () => {
  // The top rate is 55, not 91 or 60: once a row has a smoothed rate, the raw ones don't compete.
  // The average still uses raw rates, (60 + 91) / 2 = 75.5, and the followers, 3.5 on average,
  // round to 4.
  const rows = [
    provider("a", { win_rate: 60, followers_count: 3, total_signals: 7, is_verified: true }),
    provider("b", { win_rate: 91, smoothed_win_rate: 55, followers_count: 4 }),
  ];
  const zeros = { totalProviders: 0, avgWinRate: 0, totalSignals: 0, verifiedProviders: 0, avgFollowers: 0 };

  it.each([
    ["no rows", [], { ...zeros, topWinRate: 0 }],
    ["a smoothed rate", rows, { topWinRate: 55, avgWinRate: 75.5, avgFollowers: 4, verifiedProviders: 1 }],
    [
      "one without a closed signal",
      [...rows, provider("c", { win_rate: 0 })],
      { avgWinRate: 151 / 3, avgFollowers: 2 },
    ],
    ["no smoothed rate", rows.slice(0, 1), { topWinRate: 60, totalSignals: 7, totalProviders: 1 }],
  ])("of %s", (_, some, expected) => expect(leaderboardStatistics(some)).toMatchObject(expected));
});

it("picks the newest providers with a strong start", () => {
  // Both values sit exactly on the limits, so these rows just qualify and the one with 4 signals
  // doesn't. A smoothed rate takes precedence over the raw one: 49 rules out a raw 100, and 50
  // lets in a raw 40.
  const strong = { total_signals: 5, win_rate: 50 };
  const rows = [
    provider("old", { ...strong, created_at: daysAgo(400), followers_count: 20 }),
    provider("ten days", { ...strong, created_at: daysAgo(10.5), followers_count: 25 }),
    provider("today", { ...strong, created_at: daysAgo(0.5), followers_count: 9 }),
    provider("lucky", { ...strong, win_rate: 100, smoothed_win_rate: 49 }),
    provider("smoothed", { total_signals: 5, win_rate: 40, smoothed_win_rate: 50, created_at: daysAgo(20) }),
    provider("few", { ...strong, total_signals: 4 }),
  ];
  // Newest come first, with ages cut to whole days. The growth is followers per day, 25 / 10 =
  // 2.5. It is null on the first day, without followers, and for 20 followers in 400 days.
  expect(risingStars(rows, now).map((star) => [star.name, star.joined_days_ago, star.growth_rate])).toEqual([
    ["today", 0, null],
    ["ten days", 10, 2.5],
    ["smoothed", 20, null],
    ["old", 400, null],
  ]);
});

// The values are joined in the order of the object's properties, so rankMetric must keep returning
// value, label and class in that order.
it.each([
  ["total_pnl", { total_pnl: -1234.5 }, "-$1,234.5 total P&L text-sell"],
  ["total_pnl", {}, "+$0 total P&L text-buy"],
  ["avg_return", { avg_return: -0.126 }, "-0.13% avg return text-sell"],
  ["win_rate", { win_rate: 70 }, "70.0% win rate text-buy"],
  ["win_rate", { win_rate: 69.9 }, "69.9% win rate text-foreground"],
  ["performance_score", { win_rate: 88 }, "88.0% win rate text-foreground"],
  ["followers_count", { followers_count: 12480 }, "12,480 followers text-accent"],
] as const)("by %s, %j shows %s", (sortBy, known, expected) =>
  expect(Object.values(rankMetric(provider("a", known), sortBy)).join(" ")).toBe(expected),
);
