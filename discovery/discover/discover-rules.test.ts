/*
 * Checks the rules of the discover page that need no rendering: which signals match a search, who
 * is recommended and why, and which text an empty panel shows. The functions are called directly
 * with small made-up rows.
 */
import { describe, expect, it } from "vitest";
import { emptyText, noFilters } from "./discover-filters";
import { latestSignalCards } from "./latest-signal-cards";
import { recommendations } from "./recommendations";

describe("latest signals", () => {
  const signal = (asset: string, provider: string | null, is_verified = false) => ({
    id: asset,
    asset,
    direction: "buy" as const,
    entry_price: 1,
    fill_price: null,
    created_at: "2027-01-01T00:00:00Z",
    provider_id: "p",
    asset_type: "forex" as const,
    providers: provider ? { name: provider, avatar_url: null, is_verified } : null,
  });
  // "Neurotrade" contains "eur", so a search for it must find the XAU/USD row by its provider. The
  // last row has no provider, and must neither break the search nor pass as verified.
  const rows = [signal("EUR/USD", "Anna", true), signal("XAU/USD", "Neurotrade"), signal("BTC/USD", null)];

  // Blanks alone find everything, but the blank after "usd" is part of the search, so nothing
  // matches.
  it.each([
    ["eur", false, ["EUR/USD", "XAU/USD"]],
    ["   ", false, ["EUR/USD", "XAU/USD", "BTC/USD"]],
    ["usd ", false, []],
    ["", true, ["EUR/USD"]],
  ])("for %j, verified only: %s", (searchQuery, verified, expected) => {
    const cards = latestSignalCards(rows, { searchQuery, filters: { ...noFilters, verified } });
    expect(cards.map(({ asset }) => asset)).toEqual(expected);
  });
});

it("recommends the next four to whoever follows the best, with reasons that are true of them", () => {
  const provider = (id: string, win_rate: number, followers_count: number, performance_score: number) => ({
    ...{ id, win_rate, followers_count, performance_score, smoothed_win_rate: null, total_signals: 20 },
  });
  // Listed twice below, yet expected only once among the recommendations.
  const weak = provider("b", 33.3, 2, 37);
  const best = [
    provider("a", 90, 99, 95),
    weak,
    provider("c", 74.2, 14, 70),
    weak,
    provider("d", 68.2, 9, 83),
    provider("e", 50, 18, 60),
    provider("f", 60, 5, 50),
  ];
  const reasons = (...followed: string[]) =>
    recommendations(best, new Set(followed)).map(({ id, reasonKey }) => `${id} ${reasonKey}`);
  // Of the four that are left, c has the highest win rate (74.2), d the highest score (83) and e
  // the most followers (18). Provider a beats them in each figure but is followed already, so it
  // takes no reason away from them.
  expect(reasons("a")).toEqual(["b null", "c highWinRate", "d topPerformer", "e mostPopular"]);
  expect(reasons("a", "b", "c", "d")).toEqual(["e topPerformer", "f highWinRate"]);
  expect(reasons(..."abcdef")).toEqual([]);
});

it.each([
  ["", noFilters, "nothing there"],
  [" ", noFilters, "no match"],
  ["", { ...noFilters, verified: true }, "no match"],
  ["", { ...noFilters, minWinRate: 80 }, "nothing there"],
])("explains an empty panel for %j and %j", (searchQuery, filters, expected) =>
  expect(emptyText("no match", "nothing there", { searchQuery, filters })).toBe(expected),
);
