/*
 * Asks the backend how a signal would end if it were closed now, and turns the answer into a
 * suggested result and a sentence for the provider. It is asked again every ten seconds, since
 * prices move. The checks run from the least known case to the fully known one, and their order
 * decides which sentence is shown.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { signedPercent } from "~/ui/format/percent";
import { formatSignalPrice } from "../format-signal-price";
import type { Signal, SignalResult } from "../signal";

interface ClosingTerms {
  /** How the signal would end now, where that is known. */
  result?: SignalResult;
  text: string;
}

const closingTerms = (id: string) =>
  queryOptions({
    queryKey: ["closing-terms", id],
    meta: { shows: ["signals", "live_prices"], fillsIn: true },
    // Without a row this gives null, because a query function must not return undefined.
    queryFn: async () => (await rowsOf(getBackendClient().rpc("closing_terms", { p_signal: id })))[0] ?? null,
    refetchInterval: 10_000,
    refetchOnMount: "always",
  });

/** Tells what the backend will store beside the result if the signal is closed now. */
export function useClosingTerms(signal: Signal): ClosingTerms {
  const { data: terms } = useQuery(closingTerms(signal.id));
  // While loading, or without a row, there is neither text nor suggestion, and the caller falls
  // back on its own.
  if (!terms) return { text: "" };
  const result = (terms.result as SignalResult | null) ?? undefined;
  // Comes first, so no result is suggested in this case even if the row holds one.
  if (terms.is_unproven)
    return { text: `There is no price of ${signal.asset}: your result is stored, but doesn't count in your record.` };
  if (!result) return { text: "There are no prices: the result is stored without exit price and percentage." };
  if (!terms.is_live) return { result, text: "It was never triggered, so it has neither won nor lost." };
  const [price, profit] = [formatSignalPrice(terms.exit_price), signedPercent(terms.pnl_percentage)];
  return {
    result,
    text: `It closes at the market's last price, ${price} (${profit}). The result has to agree with it.`,
  };
}
