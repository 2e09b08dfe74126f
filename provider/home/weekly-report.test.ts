/*
 * Checks the wording taken from a stored report, its week and its trades, without a backend.
 */
import { beforeAll, expect, it, vi } from "vitest";
import { reportTrades, reportWeek } from "./weekly-report";

// In a zone behind UTC, a day read as midnight UTC would fall on the evening before, and March 1
// would show as Feb 28.
beforeAll(() => void vi.stubEnv("TZ", "America/New_York"));

it("names the days of the week as they are stored, west of Greenwich, too", () => {
  expect(reportWeek({ week_start: "2026-03-01", week_end: "2026-03-07" })).toBe("Mar 1 – Mar 7, 2026");
});

it.each([
  [["GOLD", 2.5], ["EUR/USD", -1], "GOLD +2.50%", "EUR/USD -1.00%"],
  [["GOLD", -1.2], ["GOLD", -1.2], "GOLD -1.20%", "GOLD -1.20%"],
  [["GOLD", null], ["EUR/USD", 0.4], "GOLD", null],
  [[null, null], [null, null], null, null],
] as const)("says of the best trade %j and the worst %j", (best, worst, saidOfBest, saidOfWorst) => {
  const [best_trade_asset, best_trade_pnl] = best;
  const [worst_trade_asset, worst_trade_pnl] = worst;
  expect(reportTrades({ best_trade_asset, best_trade_pnl, worst_trade_asset, worst_trade_pnl })).toEqual({
    best: saidOfBest,
    worst: saidOfWorst,
  });
});
