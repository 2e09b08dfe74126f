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
  const rows = [signal("EUR/USD", "Anna", true), signal("XAU/USD", "Neurotrade"), signal("BTC/USD", null)];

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

it("recommends the next four to whoever follows the best, with reasons by place", () => {
  const best = [..."abcabdefg"].map((id) => ({ id }));
  expect(recommendations(best, new Set("ac")).map(({ id, reasonKey }) => `${id} ${reasonKey}`)).toEqual([
    "b topPerformer",
    "d highWinRate",
    "e mostPopular",
    "f risingTalent",
  ]);
  expect(recommendations(best, new Set("abcdefg"))).toEqual([]);
});

it.each([
  ["", noFilters, "nothing there"],
  [" ", noFilters, "no match"],
  ["", { ...noFilters, verified: true }, "no match"],
  ["", { ...noFilters, minWinRate: 80 }, "nothing there"],
])("explains an empty panel for %j and %j", (searchQuery, filters, expected) =>
  expect(emptyText("no match", "nothing there", { searchQuery, filters })).toBe(expected),
);
