import type { RankableSignal, UserAffinityContext } from "./rankable-signal";

/** What a signal's provider is to one user. */
export class AffinityScorer {
  static computeAffinity({ provider_id }: RankableSignal, context: UserAffinityContext | null): number {
    if (!context) return 0.5;
    if (context.subscribedProviderIds.has(provider_id)) return 1;
    return context.followedProviderIds.has(provider_id) ? 0.7 : 0.3;
  }
}
