/*
 * Lifts the provider's score and the engagement velocity out of their nested places for the
 * ranker, then turns its results back into feed rows with their scores.
 */
import { engagementVelocity, type ScoreComponents, type UserAffinityContext } from "~/feed/ranking/rankable-signal";
import { SignalRanker } from "~/feed/ranking/signal-ranker";
import type { FeedSignal } from "./feed-signals";

export type RankedFeedSignal = FeedSignal & { _feedScore: number; _scoreComponents: ScoreComponents };

/** The best signals for one user, best first, each with what it scored. */
export function rankFeed(
  rows: readonly FeedSignal[],
  context: UserAffinityContext | null,
  limit: number,
): RankedFeedSignal[] {
  // The untouched row travels along under `row`, so that it can be handed back without the lifted
  // fields.
  const rankable = rows.map((row) => ({
    ...row,
    provider_performance_score: row.providers.performance_score,
    engagement_velocity_score: engagementVelocity(row.signal_engagement_audit),
    row,
  }));
  return SignalRanker.rank(rankable, context, limit).map(({ signal, score, components }) => ({
    ...signal.row,
    _feedScore: score,
    _scoreComponents: components,
  }));
}
