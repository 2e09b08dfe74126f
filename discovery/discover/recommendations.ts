import { isStrong } from "~/discovery/leaderboard/leaderboard-figures";
import type { ProviderRecord } from "../provider-record";

export const recommendedCount = 4;

export const reasonNames = {
  topPerformer: "Top Performer",
  highWinRate: "High Win Rate",
  mostPopular: "Most Popular",
  risingTalent: "Rising Talent",
};

type Judged = Pick<
  ProviderRecord,
  "id" | "win_rate" | "smoothed_win_rate" | "followers_count" | "total_signals" | "performance_score"
>;

/**
 * Why a provider is recommended: the first reason that is true when they are compared with the others shown. Null if
 * none is.
 */
function reasonOf(provider: Judged, shown: Judged[]): keyof typeof reasonNames | null {
  const leadsBy = (column: "performance_score" | "win_rate" | "followers_count") =>
    shown.every((other) => (other[column] ?? 0) <= (provider[column] ?? 0));
  const isGood = isStrong(provider);
  if (isGood && leadsBy("performance_score")) return "topPerformer";
  if (isGood && leadsBy("win_rate")) return "highWinRate";
  if (provider.followers_count && leadsBy("followers_count")) return "mostPopular";
  return isGood ? "risingTalent" : null;
}

/** The first providers whom the user doesn't follow yet, each once and with the reason for recommending them. */
export const recommendations = <Provider extends Judged>(best: Provider[], followed: Set<string>) =>
  [...new Map(best.map((provider) => [provider.id, provider])).values()]
    .filter(({ id }) => !followed.has(id))
    .slice(0, recommendedCount)
    .map((provider, _, shown) => ({ ...provider, reasonKey: reasonOf(provider, shown) }));
