/** One of the times of day at which a financial centre trades; hours are UTC, and one can run past midnight. */
export interface MarketSession {
  /**
   * Also the key to the session's sentence in the page's article.
   */
  id: string;
  name: string;
  openUtc: number;
  /**
   * Smaller than `openUtc` when the session runs past midnight: 22 to 7 is nine hours. The session
   * is already closed at this hour itself.
   */
  closeUtc: number;
  /** Its colour on the timeline. */
  color: "forex" | "sell" | "primary" | "buy";
  currencies: string[];
  pairs: string[];
}

/**
 * The cards and the timeline's rows follow this order.
 */
export const marketSessions: MarketSession[] = [
  {
    id: "sydney",
    name: "Sydney",
    openUtc: 22,
    closeUtc: 7,
    color: "forex",
    currencies: ["AUD", "NZD"],
    pairs: ["AUD/USD", "NZD/USD", "AUD/NZD", "AUD/JPY"],
  },
  {
    id: "tokyo",
    name: "Tokyo",
    openUtc: 0,
    closeUtc: 9,
    color: "sell",
    currencies: ["JPY", "SGD", "HKD"],
    pairs: ["USD/JPY", "EUR/JPY", "GBP/JPY", "AUD/JPY"],
  },
  {
    id: "london",
    name: "London",
    openUtc: 8,
    closeUtc: 17,
    color: "primary",
    currencies: ["EUR", "GBP", "CHF"],
    pairs: ["EUR/USD", "GBP/USD", "EUR/GBP", "USD/CHF"],
  },
  {
    id: "new-york",
    name: "New York",
    openUtc: 13,
    closeUtc: 22,
    color: "buy",
    currencies: ["USD", "CAD"],
    pairs: ["EUR/USD", "GBP/USD", "USD/CAD", "USD/JPY"],
  },
];

interface SessionOverlap {
  id: string;
  name: string;
  startUtc: number;
  /**
   * Must be greater than `startUtc`, because the timeline takes the difference as the bar's width.
   */
  endUtc: number;
}

/**
 * Listed by hand, so these hours have to follow the sessions above: London opens at 8 and Tokyo
 * closes at 9, which gives 8 to 9.
 */
export const sessionOverlaps: SessionOverlap[] = [
  { id: "tokyo-london", name: "Tokyo – London", startUtc: 8, endUtc: 9 },
  { id: "london-ny", name: "London – New York", startUtc: 13, endUtc: 17 },
];

/** "22:00 – 07:00 UTC" */
export const sessionHours = ({ openUtc, closeUtc }: MarketSession): string =>
  `${twoDigits(openUtc)}:00 – ${twoDigits(closeUtc)}:00 UTC`;

/**
 * Only pads and never cuts, so 100 hours stay "100". `formatCountdown` passes it straight to
 * `map`, so a second parameter would receive the index.
 */
export const twoDigits = (count: number): string => String(count).padStart(2, "0");
