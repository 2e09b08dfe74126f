import type { PortfolioSignal } from "./build-portfolio";

/** For tests: a signal that ended with a result in percent, or is still open without one. */
export const testSignal = (percent: number | null, said: Partial<PortfolioSignal> = {}): PortfolioSignal => ({
  id: "signal",
  asset: "EUR/USD",
  direction: "buy",
  entry_price: 1.1,
  fill_price: null,
  status: percent === null ? "active" : "closed",
  result: percent === null ? null : percent > 0 ? "win" : percent < 0 ? "loss" : "break_even",
  pnl_percentage: percent,
  created_at: "2026-03-02T09:30:00Z",
  activated_at: null,
  provider_id: "northline",
  ...said,
});

/** One signal a day, the oldest first. */
export const dailyResults = (...results: (number | null)[]): PortfolioSignal[] =>
  results.map((percent, at) => testSignal(percent, { created_at: new Date(Date.UTC(2026, 2, 1 + at)).toISOString() }));
