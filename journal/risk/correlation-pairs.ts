import { correlationOf } from "./correlations";
import type { AssetExposure } from "./open-positions";

export interface CorrelationPair {
  asset1: string;
  asset2: string;
  correlation: number;
  /** How many positions are open in the two together. */
  combinedExposure: number;
  riskLevel: "high" | "medium" | "low";
}

const levelOf = (strength: number) => (strength > 0.8 ? "high" : strength > 0.65 ? "medium" : "low");

/** The held assets that move together or against each other, the closest pair first. */
export const correlationPairs = (exposures: AssetExposure[]): CorrelationPair[] =>
  exposures
    .flatMap((one, at) =>
      exposures.slice(at + 1).map((other): CorrelationPair => {
        const correlation = correlationOf(one.asset, other.asset);
        return {
          asset1: one.asset,
          asset2: other.asset,
          correlation,
          combinedExposure: one.positionCount + other.positionCount,
          riskLevel: levelOf(Math.abs(correlation)),
        };
      }),
    )
    .filter(({ correlation }) => Math.abs(correlation) > 0.5)
    .sort((one, other) => Math.abs(other.correlation) - Math.abs(one.correlation));
