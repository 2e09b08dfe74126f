import { currentTime } from "~/ui/clock";
import type { ProviderRecord } from "../provider-record";

const day = 86_400_000;

export interface LeaderboardStatistics {
  totalProviders: number;
  avgWinRate: number;
  topWinRate: number;
  totalSignals: number;
  verifiedProviders: number;
  avgFollowers: number;
}

export function leaderboardStatistics(rows: ProviderRecord[]): LeaderboardStatistics {
  const sumOf = (column: "win_rate" | "total_signals" | "followers_count") =>
    rows.reduce((sum, row) => sum + (row[column] ?? 0), 0);
  // Smoothed rates are compared, since three lucky signals already make a plain rate of 100 %.
  const smoothedRates = rows.flatMap((row) => row.smoothed_win_rate ?? []);
  const count = rows.length || 1;
  return {
    totalProviders: rows.length,
    avgWinRate: sumOf("win_rate") / count,
    topWinRate: smoothedRates.length > 0 ? Math.max(...smoothedRates) : (rows[0]?.win_rate ?? 0),
    totalSignals: sumOf("total_signals"),
    verifiedProviders: rows.filter((row) => row.is_verified).length,
    avgFollowers: Math.round(sumOf("followers_count") / count),
  };
}

export interface RisingStar extends ProviderRecord {
  joined_days_ago: number;
  /** Followers gained per day, with one decimal; null when that rounds to 0. */
  growth_rate: number | null;
}

type Start = Pick<ProviderRecord, "total_signals" | "smoothed_win_rate" | "win_rate">;

/** Whether a provider has published enough signals and won at least half of them. */
export const isStrong = ({ total_signals: signals, smoothed_win_rate: smoothed, win_rate: rate }: Start): boolean =>
  signals >= 5 && (smoothed ?? rate ?? 0) >= 50;

/** The newest providers with a strong start. */
export function risingStars(rows: ProviderRecord[], now = currentTime()): RisingStar[] {
  return rows
    .filter((row) => row.created_at && isStrong(row))
    .sort((a, b) => Date.parse(b.created_at) - Date.parse(a.created_at))
    .slice(0, 5)
    .map((row) => {
      const joined_days_ago = Math.floor((now - Date.parse(row.created_at)) / day);
      const growth = joined_days_ago > 0 ? (row.followers_count ?? 0) / joined_days_ago : 0;
      return { ...row, joined_days_ago, growth_rate: growth >= 0.1 ? Math.round(growth * 10) / 10 : null };
    });
}
