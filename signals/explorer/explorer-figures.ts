/*
 * Sums up a list of signals in two counts and an average ratio, which is null when no row has a
 * ratio, so that nothing is divided by zero.
 */
import type { ExplorerSignal } from "./explorer-signals";

interface ExplorerFigures {
  total: number;
  active: number;
  /** Over the signals that have a ratio, with one decimal. */
  averageRewardToRisk: string | null;
}

export function explorerFigures(rows: readonly Pick<ExplorerSignal, "status" | "rr_ratio">[]): ExplorerFigures {
  // Number(null) is 0, and the filter drops 0 and NaN, so a row without a ratio doesn't pull the
  // average down: 2, null and 3 give "2.5", not "1.7".
  const ratios = rows.map((row) => Number(row.rr_ratio)).filter(Boolean);
  const sum = ratios.reduce((total, ratio) => total + ratio, 0);
  return {
    total: rows.length,
    active: rows.filter((row) => row.status === "active").length,
    averageRewardToRisk: ratios.length > 0 ? (sum / ratios.length).toFixed(1) : null,
  };
}
