import { totalProfit } from "~/signals/profit";
import { countOfResult, type FollowedProviderSummary } from "./build-portfolio";

export interface ProviderRanking {
  provider: FollowedProviderSummary;
  totalPnl: number | null;
  signalCount: number;
  wins: number;
  losses: number;
  /** In percent of the signals that were won or lost. */
  winRate: number;
}

/** The followed providers by what their signals have brought, the best first. */
export const rankProviders = (providers: readonly FollowedProviderSummary[]): ProviderRanking[] =>
  providers
    .map((provider) => {
      const { signals } = provider;
      const wins = countOfResult(signals, "win");
      const losses = countOfResult(signals, "loss");
      return {
        provider,
        totalPnl: totalProfit(signals),
        signalCount: signals.length,
        wins,
        losses,
        winRate: (wins / (wins + losses || 1)) * 100,
      };
    })
    .sort((one, other) => (other.totalPnl ?? 0) - (one.totalPnl ?? 0));
