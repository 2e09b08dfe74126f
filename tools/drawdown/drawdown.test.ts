/*
 * Pins the arithmetic of losing streaks, the gain needed to recover, the number of losses to a
 * given drawdown, and the grading by severity. Amounts are mostly compared as formatted text,
 * while the grades are taken from unrounded percentages, which is why a case just under a limit is
 * included.
 */
import { expect, it } from "vitest";
import { figure } from "~/tools/calculator/figures";
import { lossesTo, recoveryFrom, simulateLosses } from "./drawdown";
import { drawdownSeverity, severityBadge } from "./severity";

// The first case leaves 10,000 × 0.98^5 = 9,039.21. The 960.79 lost are 9.6% of the start but
// 10.6% of what is left.
it.each([
  [10_000, 2, 5, "9,039.21", "9.6", "10.6", "Safe"],
  [10_000, 5, 20, "3,584.86", "64.2", "179.0", "Danger"],
  // 29.97% is shown as 30.0%, but still counts as less than 30%.
  [10_000, 3.5, 10, "7,002.82", "30.0", "42.8", "Warning"],
  [50, 2, 1, "49.00", "2.0", "2.0", "Safe"],
])("takes %d through losses of %d%%, %d times", (start, risk, losses, left, drawdown, recovery, label) => {
  const result = simulateLosses(start, risk, losses);
  expect(result?.steps).toHaveLength(losses);
  expect(
    result && [
      figure(result.finalBalance),
      figure(result.totalDrawdownPct, 1),
      figure(result.recoveryNeeded, 1),
      drawdownSeverity(result.totalDrawdownPct).label,
    ],
  ).toEqual([left, drawdown, recovery, label]);
});

it("shows each loss as a share of what was left", () => {
  // The empty default turns a null result into a failed comparison instead of a thrown error.
  const { steps = [] } = simulateLosses(10_000, 2, 5) ?? {};
  expect(steps.map((step) => [step.lossAmount, step.balance].map((one) => figure(one)).join(" "))).toEqual([
    "200.00 9,800.00",
    "196.00 9,604.00",
    "192.08 9,411.92",
    "188.24 9,223.68",
    "184.47 9,039.21",
  ]);
});

it.each([0, -100])("has no result for a balance of %d", (start) => expect(simulateLosses(start, 2, 5)).toBeNull());

// Counts are rounded up to whole losses: at 1% a drawdown of 10% takes 10.48, so 11.
it.each([
  [0.5, [22, 45, 72, 139]],
  [1, [11, 23, 36, 69]],
  [2, [6, 12, 18, 35]],
  [3, [4, 8, 12, 23]],
  [5, [3, 5, 7, 14]],
])("counts the losses of %d%% that reach a drawdown", (risk, counts) => {
  expect([10, 20, 30, 50].map((drawdown) => lossesTo(drawdown, risk))).toEqual(counts);
});

it("knows the gain that makes up for a loss", () => {
  // Passed to map directly, which also hands over the index. That is harmless as long as the
  // function takes a single parameter.
  expect([5, 10, 15, 20, 25, 30, 40, 50, 60, 70, 80, 90].map(recoveryFrom)).toEqual([
    5.3, 11.1, 17.6, 25, 33.3, 42.9, 66.7, 100, 150, 233.3, 400, 900,
  ]);
});

// Each limit belongs to the graver grade: 9.99 is still "Safe", 10 is not.
it.each([
  [9.99, "Safe", "success"],
  [10, "Caution", "warning"],
  [20, "Warning", "warning"],
  [30, "Danger", "destructive"],
])("grades %d%% as %s", (percent, label, badge) => {
  expect([drawdownSeverity(percent).label, severityBadge(percent)]).toEqual([label, badge]);
});
