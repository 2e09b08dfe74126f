export type MarketplaceMode = "discover" | "leaderboard";

/** One view under two addresses; a query can ask for the leaderboard under the other one, too. */
export const marketplaceMode = (path: string, search: string): MarketplaceMode =>
  path.includes("/leaderboard") || new URLSearchParams(search).get("tab") === "leaderboard"
    ? "leaderboard"
    : "discover";
