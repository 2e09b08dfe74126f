import { totalProfit } from "~/signals/profit";
import { countOfResult, type FollowedProviderSummary } from "./build-portfolio";

export interface ProviderRanking {
  provider: FollowedProviderSummary;
  totalPnl: number;
  signalCount: number;
  wins: number;
  losses: number;
  /** In percent of what was won or lost. */
  winRate: number;
}

/** The followed providers by what their recent signals have brought, the best first. */
export const rankProviders = (providers: readonly FollowedProviderSummary[]): ProviderRanking[] =>
  providers
    .map((provider) => {
      const { recentSignals } = provider;
      const wins = countOfResult(recentSignals, "win");
      const losses = countOfResult(recentSignals, "loss");
      return {
        provider,
        totalPnl: totalProfit(recentSignals),
        signalCount: recentSignals.length,
        wins,
        losses,
        winRate: (wins / (wins + losses || 1)) * 100,
      };
    })
    .sort((one, other) => other.totalPnl - one.totalPnl);
