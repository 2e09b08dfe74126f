/*
 * Works out what a planned trade can gain against what it risks, from the texts typed into a form.
 * Entry and stop give one risk distance, each target's distance from the entry is divided by it,
 * and these ratios are then added up by allocation into a single figure. Ratios and percentages
 * leave as texts with two decimals, while prices and the risk distance stay numbers.
 */
import { numberIn } from "~/ui/form/typed-number";

export interface TakeProfitTarget {
  id: string;
  price: string;
  /** In percent of the position. */
  allocation: string;
}

export interface RiskRewardInput {
  direction: "long" | "short";
  entry: string;
  stop: string;
  targets: TakeProfitTarget[];
}

interface AnalyzedTarget {
  index: number;
  price: number;
  rr: string;
  percentage: number;
  /** Whether target and stop lie on the sides where they belong. */
  isValid: boolean;
  profitPercent: string;
}

export interface RiskRewardAnalysis {
  targets: AnalyzedTarget[];
  riskDistance: number;
  riskPercent: string;
  weightedRR: string;
}

/** What a trade can bring for what it risks; null while entry or stop is missing. */
export function riskReward({ direction, entry: entryText, stop: stopText, targets }: RiskRewardInput) {
  const [entry, stop] = [numberIn(entryText), numberIn(stopText)];
  // Twelve significant digits drop the binary noise: 1.3 - 1.1 gives 0.2 and not
  // 0.19999999999999996.
  const riskDistance = Number(Math.abs(entry - stop).toPrecision(12));
  if (entry <= 0 || stop <= 0 || riskDistance === 0) return null;
  // Turns the sign for a short, so that one test fits both directions: entry 100 and target 90
  // give -10 * -1 = 10, which is above 0.
  const side = direction === "long" ? 1 : -1;
  // Targets without a price drop out before they are numbered, so index counts the remaining ones:
  // if the first of three is empty, the second gets 1.
  const analyzed = targets
    .map(({ price, allocation }) => ({ price: numberIn(price), percentage: numberIn(allocation) }))
    .filter(({ price }) => price > 0)
    .map(({ price, percentage }, at): AnalyzedTarget => {
      const distance = Number(Math.abs(price - entry).toPrecision(12));
      return {
        index: at + 1,
        price,
        percentage,
        rr: (distance / riskDistance).toFixed(2),
        isValid: (price - entry) * side > 0 && (entry - stop) * side > 0,
        profitPercent: ((distance / entry) * 100).toFixed(2),
      };
    });
  // Uses the rounded ratios and takes the percentages as they stand, without scaling them to 100:
  // 2.00 at 50 % and 3.00 at 30 % give 1 + 0.9 = 1.90.
  const weighted = analyzed.reduce((sum, { rr, percentage }) => sum + (Number(rr) * percentage) / 100, 0);
  const analysis: RiskRewardAnalysis = {
    targets: analyzed,
    riskDistance,
    riskPercent: ((riskDistance / entry) * 100).toFixed(2),
    weightedRR: Number(weighted.toFixed(9)).toFixed(2),
  };
  return analysis;
}
