/*
 * Holds the sample providers and writes their profiles. The same list drives much of the other
 * sample data: past signals are generated from the record and trade figures, while applications
 * and identity checks are derived from the profile. Each entry points to an account by the key of
 * its person, and ids are computed from keys, so other files can refer to a provider without
 * reading the database. A change to an entry therefore reaches well beyond the profile itself.
 */
import type { Filling } from "./filling";
import { user } from "./people";
import { idOf } from "./sample-ids";

/**
 * The record is a recipe for past signals. Northline's 52 closed trades with hits of 0.75 give 39
 * wins, 3 trades closed at the entry (5%, rounded) and 10 losses, plus 5 orders that were never
 * filled (52 / 12, rounded up). `since` has to be above 2, the least age of such an order. A trade
 * that `holds` less than half a day marks a day trader, whose latest trade is dated today.
 */
export interface Provider {
  /**
   * Goes into the provider's id, the ids of the signals and the names that start their random
   * numbers, so renaming it replaces all of these. It may differ from `person`, as northline
   * shows.
   */
  key: string;
  /** Key of the person behind it. */
  person: string;
  name: string;
  description: string;
  specializations: string[];
  /** Traded instruments, the favourite first. */
  markets: string[];
  timeframes: string[];
  /** Closed signals with the share of wins and of premium ones among them, and days since the first. */
  record: { closed: number; hits: number; since: number; premiumShare: number };
  /** Size of the stop in ordinary days' moves, the first target in stops, and the days that a trade runs. */
  trade: { stop: number; reward: number; holds: number };
  /**
   * Stored in other words through `riskProfiles`; "medium" is stored as null.
   */
  risk: "low" | "medium" | "high";
  style: string;
  years: number;
  /**
   * Dollars a month. Zero makes the provider free; the two free ones also have a `premiumShare` of
   * 0, so that none of their signals asks for a subscription that isn't sold. Keep the two in
   * step.
   */
  price: number;
  /**
   * Stored as it is. It also shapes the past application: "provisional" gets the silver account
   * figures, any other tier the gold ones.
   */
  tier: string;
  /** Days left in which only Elite members see it. */
  earlyAccess?: number;
}

/**
 * The order counts: the identity checks take birth date, country and kinds of document from the
 * position, and the past applications take the delay of the decision from it. New providers are
 * best added at the end, where they shift nobody. Each `person` has to exist in people.ts, or
 * `user` throws while the rows are being built.
 */
export const providers: Provider[] = [
  {
    key: "northline",
    person: "provider",
    name: "Northline FX",
    description:
      "Majors in the London session. One idea before the open, the stop behind the Asian range, everything closed by New York lunch. Losing weeks are posted like winning ones.",
    specializations: ["Forex", "Day Trading", "Technical Analysis"],
    markets: ["EUR/USD", "GBP/USD", "USD/CHF", "EUR/GBP"],
    timeframes: ["15m", "1h"],
    record: { closed: 52, hits: 0.75, since: 168, premiumShare: 0.3 },
    trade: { stop: 0.6, reward: 2.4, holds: 0.3 },
    risk: "low",
    style: "Day trading",
    years: 9,
    price: 29,
    tier: "partner",
  },
  {
    key: "havlik",
    person: "havlik",
    name: "Havlík Metals",
    description:
      "Gold and silver on the four-hour chart. I buy dips into old resistance and I don't short a bull market, whatever the headline says.",
    specializations: ["Commodities", "Swing Trading", "Technical Analysis"],
    markets: ["XAU/USD", "XAG/USD", "COPPER"],
    timeframes: ["4h"],
    record: { closed: 38, hits: 0.71, since: 165, premiumShare: 0.4 },
    trade: { stop: 1.1, reward: 2.2, holds: 2 },
    risk: "medium",
    style: "Swing trading",
    years: 20,
    price: 39,
    tier: "gold",
  },
  {
    key: "okafor",
    person: "okafor",
    name: "Four Trades a Month",
    description:
      "Bitcoin and ether, weekly levels, one percent at risk. If there is no trade you will hear nothing from me, and that is the service.",
    specializations: ["Crypto", "Long-term"],
    markets: ["BTC/USD", "ETH/USD"],
    timeframes: ["1d", "1w"],
    record: { closed: 22, hits: 0.68, since: 162, premiumShare: 0.5 },
    trade: { stop: 1, reward: 2.4, holds: 5 },
    risk: "medium",
    style: "Position trading",
    years: 7,
    price: 49,
    tier: "platinum",
  },
  {
    key: "baek",
    person: "baek",
    name: "Small Coin Log",
    description:
      "Thin coins, wide stops, a quarter of the usual size. About half of these fail. The other half pays for them, and the log shows both.",
    specializations: ["Crypto", "Swing Trading"],
    markets: ["PEPE/USD", "SOL/USD", "DOGE/USD", "SHIB/USD", "LINK/USD"],
    timeframes: ["1h", "4h"],
    record: { closed: 44, hits: 0.5, since: 158, premiumShare: 0.15 },
    trade: { stop: 1, reward: 2, holds: 1.2 },
    risk: "high",
    style: "Momentum",
    years: 5,
    price: 15,
    tier: "proven",
  },
  {
    key: "kessler",
    person: "kessler",
    name: "Kessler Index Desk",
    description:
      "DE40 at nine, US500 at half past three. Opening range, first pullback, done. Twenty-two years in futures and still out of the market on central bank days.",
    specializations: ["Indices", "Day Trading", "Technical Analysis"],
    markets: ["DE40", "US500", "NAS100", "US30"],
    timeframes: ["5m", "15m"],
    record: { closed: 58, hits: 0.69, since: 167, premiumShare: 0.35 },
    trade: { stop: 0.6, reward: 2, holds: 0.2 },
    risk: "medium",
    style: "Day trading",
    years: 22,
    price: 59,
    tier: "diamond",
  },
  {
    key: "tallis",
    person: "tallis",
    name: "Tallis Equity Notes",
    description:
      "Large US companies after their quarterly reports. I read the filing first, then look for the price where being wrong is cheap.",
    specializations: ["Stocks", "Swing Trading", "Fundamental Analysis"],
    markets: ["MSFT", "AAPL", "JPM", "COST", "AMZN"],
    timeframes: ["1d"],
    record: { closed: 27, hits: 0.67, since: 160, premiumShare: 0.3 },
    trade: { stop: 1.3, reward: 2.3, holds: 6 },
    risk: "low",
    style: "Swing trading",
    years: 12,
    price: 25,
    tier: "gold",
  },
  {
    key: "benali",
    person: "benali",
    name: "Barrel by Barrel",
    description:
      "WTI, Brent and natural gas around the weekly inventories. Every signal names the number that would prove it wrong.",
    specializations: ["Commodities", "News Trading", "Fundamental Analysis"],
    markets: ["WTI", "BRENT", "NATGAS"],
    timeframes: ["1h", "4h"],
    record: { closed: 34, hits: 0.59, since: 150, premiumShare: 0.25 },
    trade: { stop: 0.9, reward: 2, holds: 1.5 },
    risk: "medium",
    style: "Event trading",
    years: 11,
    price: 29,
    tier: "proven",
  },
  {
    key: "morishita",
    person: "morishita",
    name: "Tokyo Fix",
    description: "Yen crosses around the 9:55 fix. Short holding times, fixed stop, no position over the weekend.",
    specializations: ["Forex", "Scalping"],
    markets: ["USD/JPY", "GBP/JPY", "EUR/JPY", "AUD/JPY"],
    timeframes: ["5m", "15m"],
    record: { closed: 46, hits: 0.63, since: 155, premiumShare: 0.2 },
    trade: { stop: 0.5, reward: 1.7, holds: 0.15 },
    risk: "medium",
    style: "Scalping",
    years: 8,
    price: 19,
    tier: "proven",
  },
  {
    key: "lindqvist",
    person: "lindqvist",
    name: "Unhurried Pairs",
    description:
      "AUD/NZD, EUR/GBP, USD/CAD: pairs that come back to their mean. Small targets, half a percent of risk, days of patience.",
    specializations: ["Forex", "Swing Trading"],
    markets: ["AUD/NZD", "EUR/GBP", "USD/CAD", "NZD/USD"],
    timeframes: ["4h", "1d"],
    record: { closed: 31, hits: 0.74, since: 142, premiumShare: 0 },
    trade: { stop: 1.4, reward: 1.3, holds: 4 },
    risk: "low",
    style: "Mean reversion",
    years: 6,
    price: 0,
    tier: "standard",
  },
  {
    key: "ruales",
    person: "ruales",
    name: "Close Above, Then Buy",
    description:
      "Breakouts on any market that has been quiet for ten days. The order waits at the edge of the range; if the day closes back inside, it is cancelled.",
    specializations: ["Crypto", "Indices", "Commodities", "Swing Trading"],
    markets: ["SOL/USD", "XAU/USD", "JP225", "BTC/USD", "UK100"],
    timeframes: ["1d"],
    record: { closed: 29, hits: 0.48, since: 130, premiumShare: 0.2 },
    trade: { stop: 1, reward: 2.8, holds: 3 },
    risk: "high",
    style: "Breakout",
    years: 4,
    price: 19,
    tier: "standard",
  },
  {
    key: "vosloo",
    person: "vosloo",
    name: "Grain & Copper",
    description:
      "Wheat, coffee and copper by season and weather. Few people watch these markets, which is the reason to trade them.",
    specializations: ["Commodities", "Long-term", "Fundamental Analysis"],
    markets: ["WHEAT", "COFFEE", "COPPER"],
    timeframes: ["1d"],
    record: { closed: 18, hits: 0.61, since: 124, premiumShare: 0.3 },
    trade: { stop: 1.2, reward: 2.1, holds: 6 },
    risk: "medium",
    style: "Seasonal",
    years: 10,
    price: 15,
    tier: "provisional",
  },
  {
    key: "conti",
    person: "conti",
    name: "Conti Tech Momentum",
    description: "NVDA, TSLA and NAS100 in the afternoon. Fast in, fast out.",
    specializations: ["Stocks", "Indices", "Scalping"],
    markets: ["NVDA", "TSLA", "NAS100"],
    timeframes: ["5m", "15m"],
    record: { closed: 24, hits: 0.33, since: 84, premiumShare: 0.4 },
    trade: { stop: 0.5, reward: 1.4, holds: 0.1 },
    risk: "high",
    style: "Scalping",
    years: 2,
    price: 35,
    tier: "under_review",
  },
  {
    key: "adeyemi",
    person: "adeyemi",
    name: "Second Candle",
    description:
      "Majors and gold. I skip the first candle after the news and trade the second. Started here this month.",
    specializations: ["Forex", "Commodities", "Day Trading"],
    markets: ["AUD/USD", "XAU/USD", "USD/JPY"],
    timeframes: ["1h"],
    record: { closed: 5, hits: 0.6, since: 9, premiumShare: 0 },
    trade: { stop: 0.7, reward: 1.8, holds: 0.4 },
    risk: "medium",
    style: "Day trading",
    years: 3,
    price: 0,
    tier: "provisional",
    earlyAccess: 18,
  },
];

/**
 * Unlike `user` this checks nothing: a misspelt key gives an id without a provider behind it.
 */
export const providerId = (key: string) => idOf(`provider/${key}`);

/** An empty profile shows as "Moderate". */
const riskProfiles = { low: "conservative", medium: null, high: "aggressive" };

/**
 * The accounts in `user_id` are only looked up here, not created.
 */
export async function addProviders({ ago, insert }: Filling) {
  // A profile is two days older than `since`, because the past signals may move an idea from a
  // weekend to two days earlier: northline's 168 days give a profile of 170 days, so its signals
  // don't come before it. The negative age turns early access into a time ahead, 18 days for
  // adeyemi, and without that field the column isn't set. Free signals are off only if the premium
  // share reaches 1, which none of the entries does.
  await insert(
    "providers",
    providers.map((one) => ({
      id: providerId(one.key),
      user_id: user(one.person),
      name: one.name,
      description: one.description,
      specializations: one.specializations,
      is_premium: one.price > 0,
      provider_tier: one.tier,
      early_access_until: one.earlyAccess ? ago(-one.earlyAccess) : undefined,
      subscription_price: one.price,
      free_signals_enabled: one.record.premiumShare < 1,
      trading_style: one.style,
      risk_profile: riskProfiles[one.risk],
      experience_years: one.years,
      uses_martingale: one.key === "conti",
      created_at: ago(one.record.since + 2),
    })),
  );
}
