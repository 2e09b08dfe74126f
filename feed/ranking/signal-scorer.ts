/*
 * Turns the fields of a signal into shares from 0 to 1, which the ranker weighs. The shares don't
 * depend on the user, and the caller passes the time, so the same input gives the same result.
 */
import type { RankableSignal, ScoreComponents } from "./rankable-signal";

const hour = 3_600_000;

const statusWeights = new Map([
  ["active", 1],
  ["pending", 0.8],
  ["closed_tp", 0.4],
  ["closed_sl", 0.3],
  ["closed", 0.4],
]);

/** A share of `full`, from 0 to 1; what is missing or not positive counts nothing. */
const shareOf = (value: number | null, full: number): number => (value && value > 0 ? Math.min(value / full, 1) : 0);

/** What a signal is worth to anybody. */
export class SignalScorer {
  static computeProviderScore({ provider_performance_score: performance }: RankableSignal): number {
    // An unknown performance takes the middle, whereas a missing ratio or engagement counts 0.
    return performance === null || performance === undefined ? 0.5 : Math.min(Math.max(performance / 100, 0), 1);
  }

  static computeFreshnessScore({ created_at }: RankableSignal, now: number): number {
    // A creation time in the future counts as age zero, otherwise the share would exceed 1.
    const age = Math.max(0, now - Date.parse(created_at)) / hour;
    // Falls by half about every 8.7 hours; after a day some 0.15 is left.
    return Math.exp(-0.08 * age);
  }

  static computeStatusWeight({ status }: RankableSignal): number {
    // A missing or empty status counts as pending, 0.8, and an unknown one 0.5.
    return statusWeights.get(status?.toLowerCase() || "pending") ?? 0.5;
  }

  static computeRRScore({ rr_ratio }: RankableSignal): number {
    return shareOf(rr_ratio, 5);
  }

  static computeEngagementVelocity({ engagement_velocity_score }: RankableSignal): number {
    return shareOf(engagement_velocity_score, 3);
  }

  static computeComponents(signal: RankableSignal, now: number): Omit<ScoreComponents, "userAffinityBoost"> {
    return {
      providerScore: SignalScorer.computeProviderScore(signal),
      freshnessScore: SignalScorer.computeFreshnessScore(signal, now),
      statusWeight: SignalScorer.computeStatusWeight(signal),
      rrScore: SignalScorer.computeRRScore(signal),
      engagementVelocity: SignalScorer.computeEngagementVelocity(signal),
    };
  }
}
