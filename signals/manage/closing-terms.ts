import { useQuery } from "@tanstack/react-query";
import { livePrice } from "~/signals/page/live-price";
import { priceAge } from "~/signals/page/live-price-figures";
import { signedPercent } from "~/ui/format/percent";
import { shortPrice } from "~/ui/format/prices";
import { resultAt, runningProfit } from "../profit";
import type { Signal, SignalResult } from "../signal";
import { signalEntry } from "../signal-levels";

interface ClosingTerms {
  /** How the signal would end now, where that is known. */
  result?: SignalResult;
  text: string;
}

/** What the backend will store beside the result when the signal is closed now. */
export function useClosingTerms(signal: Signal): ClosingTerms {
  const { asset, direction, activated_at } = signal;
  const { data: newest, isPending } = useQuery(livePrice(asset));
  if (!activated_at) return { result: "break_even", text: "It was never triggered, so it has neither won nor lost." };
  if (isPending) return { text: "" };
  if (!newest || priceAge(newest.received_at, Date.now()) === null) {
    return { text: "There is no current price: the result is stored without exit price and percentage." };
  }
  const paid = signalEntry(signal) ?? newest.close; // its provider always has the entry
  const profit = signedPercent(runningProfit(direction, paid, newest.close) ?? 0);
  return {
    result: resultAt(direction, paid, newest.close),
    text: `It closes at the market's price, now ${shortPrice(newest.close)} (${profit}). The result has to agree with it.`,
  };
}
