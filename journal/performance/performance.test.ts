/*
 * Checks the limits of the R buckets, the ranking of sessions and the fixed rows for risk.
 */
import { expect, it } from "vitest";
import { endedAt, testTrade } from "../test-trade";
import { countByMultiple, statsByRisk, statsBySession } from "./performance";

// Whole multiples belong to the bucket that begins with them, so -2 is not below -2R. The trade
// given by prices gains 0.010 on a risk of 0.005, which is 2R but comes out slightly less in
// floating point. Without a stop loss there is no multiple and no bucket.
it.each([
  ["< -2R", endedAt(-2.1)],
  ["-2R to -1R", endedAt(-2)],
  ["-1R to 0R", endedAt(-1)],
  ["0R to 1R", endedAt(0)],
  ["1R to 2R", endedAt(1.9)],
  ["2R to 3R", { entry_price: 1.1, stop_loss: 1.095, exit_price: 1.11 }], // 1.99999999999996
  ["> 3R", endedAt(3)],
  [undefined, { stop_loss: null }],
])("puts into the bucket %s what ended there", (bucket, said) => {
  expect(countByMultiple([testTrade(said)]).find(({ count }) => count > 0)?.label).toBe(bucket);
});

it("ranks sessions by their average, equals as they come, with a row for tags of others", () => {
  const trades = [
    testTrade({ session_tag: "tokyo", ...endedAt(1) }),
    testTrade({ session_tag: "", ...endedAt(-1) }),
    testTrade({ session_tag: null, ...endedAt(3) }),
    testTrade({ session_tag: "asia", ...endedAt(2) }),
  ];
  // The empty tag and null share the row Off Hours: -1 and 3 average 1. That equals tokyo, which
  // stays ahead because it came first. Unknown tags keep their own text as label.
  expect(statsBySession(trades).map(({ label, trades, avgR }) => [label, trades, avgR])).toEqual([
    ["Asia", 1, 2],
    ["tokyo", 1, 1],
    ["Off Hours", 2, 1],
  ]);
});

it("has a row for each risk, also without trades", () => {
  // A trade without a noted risk is expected under Medium.
  const rows = statsByRisk([testTrade({ risk_percentage: 1 }), testTrade({ risk_percentage: null, pnl: -1 })]);
  expect(rows.map(({ label, trades, winRate }) => [label, trades, winRate])).toEqual([
    ["Low", 1, 100],
    ["Medium", 1, 0],
    ["High", 0, 0],
  ]);
});
