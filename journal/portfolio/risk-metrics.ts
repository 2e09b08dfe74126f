import { averageOf, sumOfKnown } from "~/signals/profit";
import type { PortfolioSignal } from "./build-portfolio";
import { resolvedSignals } from "./resolved-signals";

export interface RiskMetrics {
  /** Both drawdowns in percent of the peak, 100 at most. */
  maxDrawdown: number;
  currentDrawdown: number;
  winStreak: number;
  lossStreak: number;
  /** The average of the wins whose profit is known; null without any. */
  avgWin: number | null;
  avgLoss: number | null;
  /** 10 at most. */
  profitFactor: number;
  /** From 0 to 100. */
  riskScore: number;
}

/**
 * How far the sum of all results lies below its peak, in percent of the peak. A lower peak counts as 1, or every small
 * loss after it would look like a collapse.
 */
function drawdownsOf(resolved: readonly PortfolioSignal[]) {
  let sum = 0;
  let peak = 0;
  let deepest = 0;
  let current = 0;
  for (const { pnl_percentage } of resolved) {
    sum += pnl_percentage ?? 0;
    peak = Math.max(peak, sum);
    current = ((peak - sum) / Math.max(peak, 1)) * 100;
    deepest = Math.max(deepest, current);
  }
  return { deepest, current };
}

/** The longest run of a result. A break-even neither lengthens nor ends one. */
function longestRun(resolved: readonly PortfolioSignal[], wanted: "win" | "loss"): number {
  let run = 0;
  let longest = 0;
  for (const { result } of resolved) {
    if (result !== "win" && result !== "loss") continue;
    run = result === wanted ? run + 1 : 0;
    longest = Math.max(longest, run);
  }
  return longest;
}

const factorOf = (profit: number, loss: number): number => (loss > 0 ? profit / loss : profit > 0 ? 999 : 0);

export function portfolioRiskMetrics(signals: readonly PortfolioSignal[]): RiskMetrics {
  const resolved = resolvedSignals(signals);
  const { deepest, current } = drawdownsOf(resolved);
  const winStreak = longestRun(resolved, "win");
  const lossStreak = longestRun(resolved, "loss");
  const [won, lost] = (["win", "loss"] as const).map((wanted) =>
    resolved.flatMap(({ result, pnl_percentage }) => (result === wanted ? (pnl_percentage ?? []) : [])),
  ) as [number[], number[]];
  const factor = factorOf(sumOfKnown(won) ?? 0, Math.abs(sumOfKnown(lost) ?? 0));
  const score = 2 * deepest + 5 * lossStreak - 3 * winStreak - Math.max(factor - 1, 0) * 10;
  return {
    maxDrawdown: Math.min(deepest, 100),
    currentDrawdown: Math.min(current, 100),
    winStreak,
    lossStreak,
    avgWin: averageOf(won),
    avgLoss: averageOf(lost),
    profitFactor: Math.min(factor, 10),
    riskScore: Math.min(Math.max(score, 0), 100),
  };
}

const levels = [
  { below: 25, label: "Low", className: "text-buy" },
  { below: 50, label: "Medium", className: "text-primary" },
  { below: 75, label: "High", className: "text-warning" },
];

export const riskScoreLevel = (score: number) =>
  levels.find(({ below }) => score < below) ?? { label: "Very High", className: "text-sell" };
