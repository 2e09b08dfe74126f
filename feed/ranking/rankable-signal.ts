/** What the ranker reads of a signal. Whatever else the record holds is carried through. */
export interface RankableSignal {
  id: string;
  provider_id: string;
  status?: string | null;
  created_at: string;
  rr_ratio: number | null;
  /** 0 to 100. */
  provider_performance_score: number | null;
  engagement_velocity_score: number | null;
}

/** A user's relation to providers. */
export interface UserAffinityContext {
  followedProviderIds: ReadonlySet<string>;
  subscribedProviderIds: ReadonlySet<string>;
}

/** Each from 0 to 1. */
export interface ScoreComponents {
  providerScore: number;
  freshnessScore: number;
  statusWeight: number;
  rrScore: number;
  engagementVelocity: number;
  userAffinityBoost: number;
}

export interface RankedSignal<Signal extends RankableSignal = RankableSignal> {
  /** The very record that was handed in. */
  signal: Signal;
  /** Points from 0 to 100, with at most two decimals. */
  score: number;
  components: ScoreComponents;
}
