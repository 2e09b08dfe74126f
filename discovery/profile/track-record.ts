import { startOfMonth } from "date-fns/startOfMonth";
import { totalProfit } from "~/signals/profit";
import { assetClasses } from "~/signals/signal";
import { rightNow } from "~/ui/clock";
import { shortDay } from "~/ui/format/dates";

/** As much of a closed signal as the figures of a record are made from. */
export interface ClosedSignal {
  asset_type: string | null;
  result: string | null;
  pnl_percentage: number | null;
  closed_at: string | null;
}

/** What a provider's closed signals won or lost, in percent. */
export function summarizeProviderPnl(closed: readonly ClosedSignal[], now = rightNow()) {
  const monthStart = startOfMonth(now).getTime();
  return {
    thisMonthPnl: totalProfit(
      closed.filter(({ closed_at }) => closed_at !== null && Date.parse(closed_at) >= monthStart),
    ),
    allTimePnl: totalProfit(closed),
    hasData: closed.length > 0,
  };
}

export interface CumulativePnlPoint {
  day: string;
  pnl: number;
}

/** The sum after each closed signal, in the order in which they closed. */
export function buildCumulativePnl(closed: readonly ClosedSignal[]): CumulativePnlPoint[] {
  const known = closed
    .flatMap(({ pnl_percentage, closed_at }) =>
      pnl_percentage === null || closed_at === null ? [] : { pnl: Number(pnl_percentage), at: Date.parse(closed_at) },
    )
    .sort((one, other) => one.at - other.at);
  if (known.length === 0) return [{ day: "No data", pnl: 0 }];
  let total = 0;
  return known.map(({ pnl, at }) => {
    total += pnl;
    return { day: shortDay(at), pnl: Number(total.toFixed(2)) };
  });
}

interface AssetWinRate {
  asset: string;
  /** In percent; 0 without any signal. */
  rate: number;
  total: number;
}

/** How often a provider was right in each asset class, the most traded one first. */
export function computeWinRateByAsset(closed: readonly ClosedSignal[]): AssetWinRate[] {
  const table = new Map<string, { wins: number; total: number }>(
    assetClasses.map((name) => [name, { wins: 0, total: 0 }]),
  );
  for (const { asset_type, result } of closed) {
    if (!result) continue;
    const asset = asset_type || "Other";
    const { wins, total } = table.get(asset) ?? { wins: 0, total: 0 };
    table.set(asset, { wins: wins + (result === "win" ? 1 : 0), total: total + 1 });
  }
  return [...table]
    .map(([asset, { wins, total }]) => ({ asset, total, rate: total === 0 ? 0 : (wins / total) * 100 }))
    .sort((one, other) => other.total - one.total);
}
