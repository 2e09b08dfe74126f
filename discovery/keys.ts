/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const discoveryKeys = {
  channel: ["provider-channel"],
  followedCount: ["followed-providers-count"],
  isFollowing: ["is-following"],
  miniLeaderboard: ["public-mini-leaderboard"],
  myProviders: ["my-providers"],
  ownProviderId: ["my-provider-id"],
  profile: ["provider-profile"],
  streamFollowing: ["provider-following"],
  userFollowers: ["user-followers"],
  userFollowing: ["user-following"],
} as const;
