import { expect, it } from "vitest";
import { portfolioRiskMetrics, type RiskMetrics, riskScoreLevel } from "./risk-metrics";
import { dailyResults } from "./test-signal";

it.each<[results: (number | null)[], Partial<Record<keyof RiskMetrics, number>>, level: string]>([
  [[], { maxDrawdown: 0, winStreak: 0, profitFactor: 0, riskScore: 0 }, "Low"],
  [[1, 2], { maxDrawdown: 0, winStreak: 2, avgWin: 1.5, profitFactor: 10, riskScore: 0 }, "Low"],
  // Below a peak of 1 % both drawdowns are measured from 1 %.
  [[0.5, -0.4], { maxDrawdown: 40, currentDrawdown: 40, riskScore: 79.5 }, "Very High"],
  [[-2, -3], { maxDrawdown: 100, currentDrawdown: 100, avgLoss: -2.5, lossStreak: 2, riskScore: 100 }, "Very High"],
  [[3, 0, null, 4, -0.7, 0.7], { winStreak: 2, lossStreak: 1, maxDrawdown: 10, currentDrawdown: 0 }, "Low"],
  // The score: 2 × 20 for the drawdown, + 5 for one loss, - 3 for one win, - (5 - 1) × 10 for the profit factor.
  [[5, 0, -1, 0], { maxDrawdown: 20, profitFactor: 5, riskScore: 2 }, "Low"],
  // The profit factor is shown as 10 at most, but the score counts all of it.
  [[-0.5, 20], { maxDrawdown: 50, profitFactor: 10, riskScore: 0 }, "Low"],
])("measures the risk of %j", (results, metrics, level) => {
  const measured = portfolioRiskMetrics(dailyResults(...results).reverse());
  for (const [name, value] of Object.entries(metrics)) {
    expect(measured[name as keyof RiskMetrics], name).toEqual(expect.closeTo(value, 9));
  }
  expect(riskScoreLevel(measured.riskScore).label).toBe(level);
});

it.each([
  [24.9, "Low"],
  [25, "Medium"],
  [50, "High"],
  [75, "Very High"],
])("calls a score of %s %s", (score, label) => {
  expect(riskScoreLevel(score).label).toBe(label);
});
