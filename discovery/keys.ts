/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const discoveryKeys = {
  channel: ["provider-channel"],
  featured: ["featured-providers"],
  followedCount: ["followed-providers-count"],
  isFollowing: ["is-following"],
  latestSignals: ["discover-recent-signals"],
  leaderboard: ["leaderboard-providers"],
  miniLeaderboard: ["public-mini-leaderboard"],
  myProviders: ["my-providers"],
  ownProviderId: ["my-provider-id"],
  profile: ["provider-profile"],
  recommended: ["recommended-providers"],
  streamFollowing: ["provider-following"],
  trendingAssets: ["trending-assets"],
  userFollowers: ["user-followers"],
  userFollowing: ["user-following"],
} as const;
