import { groupedBy } from "~/core/grouped-by";
import type { TradeJournalEntry } from "../trade-journal";
import { byAverageR, groupStats, sumOf, type TradeGroupStats, withoutTraces } from "../trade-statistics";

export interface ProviderFitRow {
  providerId: string;
  name: string;
  trades: number;
  winRate: number;
  avgR: number | null;
  /** How many weeks ended with a gain, in percent of those that ended with a gain or a loss. */
  consistency: number;
  /** From 0 to 100. */
  fitScore: number;
}

/** Weeks are counted from 1 January 1970, so each begins on a Thursday. */
const week = 7 * 24 * 60 * 60 * 1000;
const weekOf = ({ entry_date }: TradeJournalEntry): string => `${Math.floor(Date.parse(entry_date) / week)}`;

function consistencyOf(trades: TradeJournalEntry[]): number {
  const results = [...groupedBy(trades, weekOf).values()].map((week) => sumOf(week) ?? 0);
  const gains = results.filter((result) => result > 0).length;
  const losses = results.filter((result) => result < 0).length;
  return (gains / (gains + losses || 1)) * 100;
}

function scoreOf({ winRate, avgR, trades }: TradeGroupStats, consistency: number): number {
  const score = 0.3 * winRate + 20 * Math.min((avgR ?? 0) + 1, 3) + 0.3 * consistency + 10 * Math.min(trades / 10, 1);
  return withoutTraces(Math.min(100, Math.max(0, score)));
}

/** The best match first; of equal ones, the provider of the latest trade. */
export const computeProviderFit = (
  trades: TradeJournalEntry[],
  providers: { id: string; name: string }[],
): ProviderFitRow[] =>
  [...groupedBy(trades, ({ provider_id }) => provider_id ?? "")]
    .map(([providerId, group]) => {
      const stats = groupStats(group);
      const consistency = consistencyOf(group);
      return {
        providerId,
        name: providers.find(({ id }) => id === providerId)?.name ?? "Unknown Provider",
        trades: stats.trades,
        winRate: stats.winRate,
        avgR: stats.avgR,
        consistency,
        fitScore: scoreOf(stats, consistency),
      };
    })
    .sort((one, other) => other.fitScore - one.fitScore);

/** At most two are compared: a third takes the place of the one that was chosen first. */
export const withChoice = (chosen: string[], id: string): string[] =>
  chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen.slice(-1), id];

/** The six best assets, where a pair counts for its first half: EUR/USD and EUR/GBP are both EUR. */
export const statsByAsset = (trades: TradeJournalEntry[]) =>
  [...groupedBy(trades, ({ asset }) => asset.split("/", 1)[0] ?? asset)]
    .map(([asset, group]) => ({ asset, ...groupStats(group) }))
    .sort(byAverageR)
    .slice(0, 6);
