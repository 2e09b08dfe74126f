/*
 * Checks the totals and the ranking of a small portfolio in which one followed provider, "gone",
 * has no readable profile.
 */
import { expect, it } from "vitest";
import { buildPortfolio } from "./build-portfolio";
import { rankProviders } from "./rank-providers";
import { testSignal } from "./test-signal";

const provider = (id: string, win_rate: number | null) => ({
  id,
  name: id,
  avatar_url: null,
  win_rate,
  total_signals: 0,
  followers_count: 0,
  is_verified: false,
});
const follow = (provider_id: string) => ({ provider_id, created_at: "2026-01-01T00:00:00Z" });

const follows = ["havlik", "northline", "gone", "quiet"].map(follow);
const providers = [provider("northline", 60), provider("quiet", null), provider("havlik", 30)];
const signals = [
  testSignal(2),
  testSignal(null, { pnl_percentage: 0.5 }),
  testSignal(-3, { provider_id: "havlik" }),
  testSignal(1, { provider_id: "gone" }),
  testSignal(0, { pnl_percentage: 0.1, provider_id: "havlik" }),
];

it("counts the signals of a provider who can't be read, but shows neither", () => {
  const { providers: shown, stats } = buildPortfolio(follows, providers, signals);
  expect(shown.map((one) => [one.id, one.signals.length])).toEqual([
    ["havlik", 2],
    ["northline", 2],
    ["quiet", 0],
  ]);
  // Only closed signals count in the profit: 2 - 3 + 1 + 0.1 = 0.1, with the 1 coming from "gone".
  // The running signal's 0.5 is left out, though it is among the five. The win rate is (60 + 30) /
  // 2, as "quiet" has none.
  expect(stats).toEqual({
    totalProviders: 3,
    totalSignals: 5,
    avgWinRate: 45,
    totalPnl: 0.1,
    winningSignals: 2,
    losingSignals: 1,
  });
  expect(buildPortfolio([], [], [])).toEqual({ providers: [], stats: null });
});

it("ranks providers by what all their signals have brought", () => {
  const ranked = rankProviders(buildPortfolio(follows, providers, signals).providers);
  // Here running signals do count, so "northline" has 2 + 0.5 = 2.5. The figures are compared by
  // position, so the order of the keys in a ranked entry matters.
  expect(ranked.map(({ provider, ...figures }) => [provider.id, ...Object.values(figures)])).toEqual([
    ["northline", 2.5, 2, 1, 0, 100],
    ["quiet", 0, 0, 0, 0, 0],
    ["havlik", -2.9, 2, 0, 1, 0],
  ]);
});
