import { rounded } from "~/tools/calculator/figures";

interface LossStep {
  loss: number;
  lossAmount: number;
  /** After the loss. */
  balance: number;
  /** From the starting balance. */
  drawdownPct: number;
}

interface Drawdown {
  steps: LossStep[];
  finalBalance: number;
  totalDrawdownPct: number;
  /** The gain on what is left that brings the start back, in percent. */
  recoveryNeeded: number;
}

/** What losses in a row, each a share of what is left, do to a balance. */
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

/** How many losses in a row it takes to lose so much. */
export const lossesTo = (drawdownPercent: number, riskPercent: number): number =>
  Math.ceil(Math.log(1 - drawdownPercent / 100) / Math.log(1 - riskPercent / 100));

/** The gain that makes up for a loss, both in percent; with one decimal. */
export const recoveryFrom = (drawdownPercent: number): number =>
  rounded((drawdownPercent / (100 - drawdownPercent)) * 100, 1);
