import type { PortfolioSignal } from "./build-portfolio";

/** The signals that have a result, in the order in which they were published. */
export const resolvedSignals = (signals: readonly PortfolioSignal[]): PortfolioSignal[] =>
  signals
    .filter(({ result }) => result)
    .sort((one, other) => Date.parse(one.created_at) - Date.parse(other.created_at));
