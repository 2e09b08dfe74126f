/*
 * Scores each signal, sorts the list and lets the reranker adjust it before the limit cuts it off.
 * The parts of a score come from SignalScorer and AffinityScorer, and they stay with the result as
 * its components.
 */
import { currentTime } from "~/ui/clock";
import { AffinityScorer } from "./affinity-scorer";
import { DiversityReranker } from "./diversity-reranker";
import type { RankableSignal, RankedSignal, ScoreComponents, UserAffinityContext } from "./rankable-signal";
import { SignalScorer } from "./signal-scorer";

/** Points from 0 to 100. Engagement lifts a signal, but never to more than one and a half times what it is worth. */
function scoreOf(parts: ScoreComponents): number {
  // Together with the 0.08 for engagement the weights add up to 1, which keeps the points within
  // 100.
  const base =
    0.27 * parts.providerScore +
    0.23 * parts.freshnessScore +
    0.2 * parts.statusWeight +
    0.15 * parts.rrScore +
    0.07 * parts.userAffinityBoost;
  // The cap matters only for a base below 0.16, where half the base is less than the full 0.08.
  const boosted = Math.min(base + 0.08 * parts.engagementVelocity, 1.5 * base);
  return Math.round(boosted * 100 * 100) / 100;
}

const inOrder = ({ score: a, signal: first }: RankedSignal, { score: b, signal: second }: RankedSignal): number =>
  b - a || (first.id < second.id ? -1 : first.id > second.id ? 1 : 0);

/** Orders signals for one user. */
export class SignalRanker {
  static rank<Signal extends RankableSignal>(
    signals: readonly Signal[],
    context: UserAffinityContext | null,
    limit = 50,
  ): RankedSignal<Signal>[] {
    // Read once, so that all signals are aged against the same moment.
    const now = currentTime();
    const ranked = signals.map((signal) => {
      const userAffinityBoost = AffinityScorer.computeAffinity(signal, context);
      const components = { ...SignalScorer.computeComponents(signal, now), userAffinityBoost };
      return { signal, score: scoreOf(components), components };
    });
    return DiversityReranker.apply(ranked.sort(inOrder)).slice(0, limit);
  }
}
