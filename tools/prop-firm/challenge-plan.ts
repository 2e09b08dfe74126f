/*
 * Works out what a trading strategy can be expected to bring under the rules of a challenge.
 * challengePlan turns percentages into dollars, derives the average result of a trade and
 * multiplies it by the number of trades; verdictOn compares the total with the target. Noise is
 * removed before values are compared or rounded down, because a tiny error could tip the outcome.
 */
import { rounded, withoutNoise } from "~/tools/calculator/figures";

/** The rules of a challenge, and how somebody trades. */
export interface ChallengeInputs {
  accountSize: number;
  profitTargetPct: number;
  maxDrawdownPct: number;
  /**
   * Only converted to dollars; neither the risk per trade nor the verdict depends on it.
   */
  maxDailyLossPct: number;
  /**
   * Must be at least 1, since the daily target is divided by it; challengeDaysIn sees to that.
   */
  challengeDays: number;
  tradesPerDay: number;
  /**
   * What a win brings as a multiple of the amount risked: 2 means $2000 won for $1000 at risk.
   */
  rrRatio: number;
  winRatePct: number;
}

export type Verdict = "YES" | "TIGHT" | "UNLIKELY";

/** The duration that a typed number stands for: whole days, and at most a year. */
export const challengeDaysIn = (typed: number): number => Math.min(Math.max(Math.floor(typed), 1), 365);

/** The recommended risk of each trade, in percent of the account. */
const recommendedRiskPct = 1;

/** The average course of a challenge. */
export function challengePlan(inputs: ChallengeInputs) {
  const { accountSize, challengeDays, tradesPerDay, rrRatio } = inputs;
  const profitTarget = withoutNoise((inputs.profitTargetPct / 100) * accountSize);
  const maxDrawdownDollar = (inputs.maxDrawdownPct / 100) * accountSize;
  const maxDailyLossDollar = (inputs.maxDailyLossPct / 100) * accountSize;
  const winRate = inputs.winRatePct / 100;
  const riskPerTrade = (recommendedRiskPct / 100) * accountSize;
  const avgWin = riskPerTrade * rrRatio;
  const expected = winRate * avgWin - (1 - winRate) * riskPerTrade;
  const totalTrades = withoutNoise(tradesPerDay * challengeDays);
  const expectedProfit = withoutNoise(expected * totalTrades);
  const totalWinningTrades = rounded(totalTrades * winRate);
  return {
    profitTarget,
    maxDrawdownDollar,
    maxDailyLossDollar,
    recommendedRiskPct,
    riskPerTrade,
    avgWin,
    evPerTrade: withoutNoise(expected),
    totalTrades,
    expectedProfit,
    dailyTarget: profitTarget / challengeDays,
    dailyExpected: expected * tradesPerDay,
    totalWinningTrades,
    profitPerWinNeeded: totalWinningTrades > 0 ? profitTarget / totalWinningTrades : profitTarget,
    maxConsecLosses: Math.floor(withoutNoise(maxDrawdownDollar / riskPerTrade)),
    safetyBuffer: withoutNoise(expectedProfit + maxDrawdownDollar),
    verdict: verdictOn(expectedProfit, profitTarget),
  };
}

export type ChallengePlan = ReturnType<typeof challengePlan>;

/**
 * Expects both amounts already freed of noise. With a target of 8000, 6400 is still TIGHT and
 * anything lower UNLIKELY. The target is tested first, so a target of 0 with no expected profit
 * gives YES.
 */
function verdictOn(expectedProfit: number, profitTarget: number): Verdict {
  if (expectedProfit >= profitTarget) return "YES";
  return expectedProfit >= withoutNoise(0.8 * profitTarget) ? "TIGHT" : "UNLIKELY";
}
