export interface PriceTrackInput {
  entry: number;
  currentPrice: number | null;
  stopLoss: number;
  takeProfit: number;
  direction: string;
  result: string | null;
  isActivated: boolean;
}

export interface PriceTrackLayout {
  /** Where the entry stands, in percent of the width. */
  split: number;
  /** The share of each zone that is filled, from the entry outwards, in percent. */
  fill: { target: number; stop: number };
  /** Where the price stands, in percent of the width. */
  marker: number | null;
  /** Whether the trade has neither won nor lost yet. */
  isOpen: boolean;
  /** Where the price is going, as the trade sees it. */
  going: "well" | "badly" | "nowhere";
}

const share = (part: number, whole: number) => Math.min((part / whole) * 100, 100);

/** The bar runs from the lower level to the higher one: stop, entry, target for a buy, the other way round for a sell. */
export function priceTrackLayout(track: PriceTrackInput): PriceTrackLayout {
  const { entry, currentPrice, stopLoss, takeProfit, result } = track;
  const isBuy = track.direction === "buy";
  const risk = Math.abs(stopLoss - entry);
  const reward = Math.abs(takeProfit - entry);
  const isOpen = result !== "win" && result !== "loss";
  const move = currentPrice ? (currentPrice - entry) * (isBuy ? 1 : -1) : 0;
  const isLive = isOpen && track.isActivated;

  const low = Math.min(stopLoss, takeProfit);
  const span = Math.max(stopLoss, takeProfit) - low;
  return {
    split: risk + reward === 0 ? 50 : ((isBuy ? risk : reward) / (risk + reward)) * 100,
    fill: {
      target: result === "win" ? 100 : isLive && move > 0 ? share(move, reward) : 0,
      stop: result === "loss" ? 100 : isLive && move < 0 ? share(-move, risk) : 0,
    },
    marker: isLive && currentPrice && span > 0 ? Math.min(Math.max(((currentPrice - low) / span) * 100, 2), 98) : null,
    isOpen,
    going: result === "win" || (isOpen && move > 0) ? "well" : result === "loss" || move < 0 ? "badly" : "nowhere",
  };
}
