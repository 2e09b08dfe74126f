/*
 * Turns open positions, their exposures, the correlated pairs and the current drawdown into one
 * score from 0 to 100. riskScore works out raw points for five factors, and factor limits them and
 * adds a status. The weights add up to 100, so the weighted sum divided by 100 stays in the same
 * range as the single scores.
 */
import type { CorrelationPair } from "./correlation-pairs";
import type { AssetExposure, RiskOpenPosition } from "./open-positions";

export type RiskFactorStatus = "good" | "warning" | "danger";

export interface RiskFactor {
  name: "Concentration" | "Drawdown" | "Correlation" | "Diversification" | "Provider Mix";
  /** 0 to 100. */
  score: number;
  /** Its share of the whole, in percent. */
  weight: number;
  status: RiskFactorStatus;
}

export interface RiskScore {
  overall: number;
  factors: RiskFactor[];
}

interface Held {
  openPositions: RiskOpenPosition[];
  exposures: AssetExposure[];
  pairs: CorrelationPair[];
  currentDrawdown: number;
}

/**
 * The lowest scores for good and for warning; anything below the second is danger. A score of 60
 * is good by the lenient pair and a warning by the strict one.
 */
const strict = [70, 40] as const;
const lenient = [60, 30] as const;

/**
 * Limits the points before they are weighted: six strong pairs give 100 - 120 = -20, which becomes
 * 0 and so can't eat into the other factors.
 */
function factor(name: RiskFactor["name"], weight: number, points: number, [good, fair]: readonly [number, number]) {
  const score = Math.min(Math.max(points, 0), 100);
  const status: RiskFactorStatus = score >= good ? "good" : score >= fair ? "warning" : "danger";
  return { name, weight, score, status };
}

/** How well an open portfolio is protected, from five sides. */
export function riskScore({ openPositions, exposures, pairs, currentDrawdown }: Held): RiskScore {
  // The leading 0 matters when nothing is held, as Math.max without arguments gives -Infinity.
  // With the divisor kept at 1 or more, an empty portfolio gets 100 for Concentration.
  const largest = Math.max(0, ...exposures.map(({ positionCount }) => positionCount));
  const strongPairs = pairs.filter(({ riskLevel }) => riskLevel === "high").length;
  const providers = new Set(openPositions.map(({ providerId }) => providerId)).size;
  const factors: RiskFactor[] = [
    factor("Concentration", 25, 100 - (largest / Math.max(openPositions.length, 1)) * 100, strict),
    factor("Drawdown", 30, 100 - 5 * currentDrawdown, strict),
    factor("Correlation", 20, 100 - 20 * strongPairs, strict),
    factor("Diversification", 15, 15 * exposures.length, lenient),
    factor("Provider Mix", 10, 20 * providers, lenient),
  ];
  const weighted = factors.reduce((total, { score, weight }) => total + score * weight, 0);
  // toFixed(9) clears binary noise first, so that a sum meant to end in .5 isn't rounded down for
  // lying a hair below it.
  return { overall: Math.round(Number((weighted / 100).toFixed(9))), factors };
}
