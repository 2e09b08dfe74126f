export type MarketplaceMode = "discover" | "leaderboard";

/** The marketplace has two addresses. `?tab=leaderboard` asks for the leaderboard under the other one, too. */
export const marketplaceMode = (path: string, search: string): MarketplaceMode =>
  path.includes("/leaderboard") || new URLSearchParams(search).get("tab") === "leaderboard"
    ? "leaderboard"
    : "discover";
