import { currentTime } from "~/ui/clock";

interface ClosedCopy {
  pnl_percentage: number | null;
  closed_at: string | null;
}

export interface DrawdownSummary {
  /** In percent points below the peak. */
  current: number;
  max: number;
  /** Where the sum stood before the largest drawdown, and at the end of it; both 0 as long as there was none. */
  peak: number;
  trough: number;
  daysInDrawdown: number;
  /** The gain in percent that brings the peak back; null when no gain can. */
  recoveryNeeded: number | null;
  /** One point for each day with a closed trade; `drawdown` is 0 or below. */
  equityCurve: { date: string; drawdown: number }[];
}

const dayLength = 86_400_000;

function recovery(current: number): number | null {
  if (current <= 0) return 0;
  return current < 100 ? (current / (100 - current)) * 100 : null;
}

/** Follows the sum of all closed trades from day to day (UTC). */
export function drawdownSummary(trades: ClosedCopy[], now = currentTime()): DrawdownSummary {
  const days = new Map<string, number>();
  for (const { pnl_percentage, closed_at } of trades) {
    if (pnl_percentage === null || !closed_at) continue;
    const [day = ""] = closed_at.split("T");
    days.set(day, (days.get(day) ?? 0) + (Number(pnl_percentage) || 0));
  }

  let [total, highest, current, max, peak, trough] = [0, 0, 0, 0, 0, 0];
  let since: string | null = null;
  const equityCurve = [...days]
    .sort(([one], [other]) => one.localeCompare(other))
    .map(([date, profit]) => {
      // Rounded, since 0.3 - 0.1 - 0.2 is computed as a tiny figure instead of 0.
      total = Number((total + profit).toFixed(6));
      if (total > highest) {
        highest = total;
        since = null;
      }
      current = Number((highest - total).toFixed(6));
      if (current > max) {
        max = current;
        peak = highest;
        trough = total;
      }
      if (current > 0) since ??= date;
      return { date, drawdown: -current || 0 };
    });
  return {
    current,
    max,
    peak,
    trough,
    daysInDrawdown: since ? Math.max(Math.floor((now - Date.parse(since)) / dayLength), 0) : 0,
    recoveryNeeded: recovery(current),
    equityCurve,
  };
}
