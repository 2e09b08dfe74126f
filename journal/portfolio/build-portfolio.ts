import type { Tables } from "~/core/backend/database.gen";
import { groupedBy } from "~/core/grouped-by";
import { averageOf, totalProfit } from "~/signals/profit";
import type { Signal } from "~/signals/signal";

/** `activated_at` is needed to tell a running signal from one that still waits for its entry. */
export type PortfolioSignal = Pick<
  Signal,
  | "id"
  | "asset"
  | "direction"
  | "entry_price"
  | "fill_price"
  | "status"
  | "result"
  | "pnl_percentage"
  | "created_at"
  | "activated_at"
  | "provider_id"
>;

type Provider = Pick<
  Tables<"providers">,
  "id" | "name" | "avatar_url" | "win_rate" | "total_signals" | "followers_count" | "is_verified"
>;

export interface FollowedProviderSummary extends Provider {
  /** Since when the user follows them; empty where that isn't known. */
  created_at: string;
  /** All signals of this provider, the newest first. */
  signals: PortfolioSignal[];
  /** The provider's signals that are among the 50 newest of all followed providers. */
  recentSignals: PortfolioSignal[];
}

export interface PortfolioStats {
  totalProviders: number;
  totalSignals: number;
  /** The average of the providers that have a win rate. */
  avgWinRate: number | null;
  totalPnl: number | null;
  winningSignals: number;
  losingSignals: number;
}

export interface PortfolioData {
  providers: FollowedProviderSummary[];
  /** Null for somebody who follows nobody. */
  stats: PortfolioStats | null;
}

type Follow = Pick<Tables<"provider_followers">, "provider_id" | "created_at">;

export const countOfResult = (signals: readonly Pick<Signal, "result">[], wanted: Signal["result"]): number =>
  signals.filter(({ result }) => result === wanted).length;

const recent = 50;

/**
 * `signals` come newest first. Those of a provider whose profile can't be read count in the totals, but are listed
 * nowhere.
 */
export function buildPortfolio(follows: Follow[], providers: Provider[], signals: PortfolioSignal[]): PortfolioData {
  if (follows.length === 0) return { providers: [], stats: null };
  const known = new Map(providers.map((provider) => [provider.id, provider]));
  const signalsOf = groupedBy(signals, ({ provider_id }) => provider_id);
  const newest = new Set(signals.slice(0, recent));
  const summaries = follows.flatMap(({ provider_id, created_at }) => {
    const provider = known.get(provider_id);
    if (!provider) return [];
    const own = signalsOf.get(provider_id) ?? [];
    const recentSignals = own.filter((signal) => newest.has(signal));
    return [{ ...provider, created_at: created_at ?? "", signals: own, recentSignals }];
  });
  const closed = signals.filter(({ status }) => status === "closed");
  const winRates = summaries.flatMap(({ win_rate }) => win_rate ?? []);
  return {
    providers: summaries,
    stats: {
      totalProviders: summaries.length,
      totalSignals: signals.length,
      avgWinRate: averageOf(winRates),
      totalPnl: totalProfit(closed),
      winningSignals: countOfResult(closed, "win"),
      losingSignals: countOfResult(closed, "loss"),
    },
  };
}
