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

type Engagement = { engagement_velocity_score: number | null };

/** Reads the score of a signal's embedded audit, which arrives as one record or as a list. */
export const engagementVelocity = (audit: Engagement | Engagement[] | null): number | null =>
  [audit].flat()[0]?.engagement_velocity_score ?? null;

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
  /** The same record that was handed in. */
  signal: Signal;
  /** Points from 0 to 100, with at most two decimals. */
  score: number;
  components: ScoreComponents;
}
