import { rounded } from "~/tools/calculator/figures";

interface LossStep {
  loss: number;
  lossAmount: number;
  /** The balance after the loss. */
  balance: number;
  /** The loss since the start, in percent of the starting balance. */
  drawdownPct: number;
}

interface Drawdown {
  steps: LossStep[];
  finalBalance: number;
  totalDrawdownPct: number;
  /** The gain in percent that brings the rest back to the starting balance. */
  recoveryNeeded: number;
}

/** Follows a balance through losses in a row, each of which takes the same share of what is left. */
export function simulateLosses(start: number, riskPercent: number, losses: number): Drawdown | null {
  if (!(start > 0 && riskPercent > 0 && losses >= 1)) return null;
  const steps: LossStep[] = [];
  let balance = start;
  for (let loss = 1; loss <= losses; loss++) {
    const lossAmount = (riskPercent / 100) * balance;
    balance -= lossAmount;
    steps.push({ loss, lossAmount, balance, drawdownPct: ((start - balance) / start) * 100 });
  }
  return {
    steps,
    finalBalance: balance,
    totalDrawdownPct: ((start - balance) / start) * 100,
    recoveryNeeded: ((start - balance) / balance) * 100,
  };
}

/** The number of losses in a row after which this share is lost. */
export const lossesTo = (drawdownPercent: number, riskPercent: number): number =>
  Math.ceil(Math.log(1 - drawdownPercent / 100) / Math.log(1 - riskPercent / 100));

/** The gain that makes up for a loss, both in percent, with one decimal. */
export const recoveryFrom = (drawdownPercent: number): number =>
  rounded((drawdownPercent / (100 - drawdownPercent)) * 100, 1);
