export const recommendedCount = 4;

const reasons = ["topPerformer", "highWinRate", "mostPopular", "risingTalent"] as const;

export const reasonNames: Record<(typeof reasons)[number], string> = {
  topPerformer: "Top Performer",
  highWinRate: "High Win Rate",
  mostPopular: "Most Popular",
  risingTalent: "Rising Talent",
};

/** The first of those who aren't followed yet, each once and with the reason that belongs to its place. */
export const recommendations = <Provider extends { id: string }>(best: Provider[], followed: Set<string>) =>
  [...new Map(best.map((provider) => [provider.id, provider])).values()]
    .filter(({ id }) => !followed.has(id))
    .slice(0, recommendedCount)
    .map((provider, at) => ({ ...provider, reasonKey: reasons[at] ?? "risingTalent" }));
