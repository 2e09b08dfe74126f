/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const discoveryKeys = {
  miniLeaderboard: ["public-mini-leaderboard"],
} as const;
