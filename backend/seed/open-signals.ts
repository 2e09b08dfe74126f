/*
 * Creates the signals that are still running or waiting for their entry, and an hour of candles
 * for the instruments they use. Each line of the table says where the price should stand in
 * relation to the signal, and entryOf works backwards from the present price to the entry that
 * makes this true. The newest candle closes at that same present price, so the progress stored
 * with a signal agrees with the prices next to it. All rows are built before the first insert, so
 * a wrong provider key stops the run with nothing written here.
 */
import { type Filling, hours } from "./filling";
import { instrumentOf, rounded } from "./instruments";
import { providers } from "./providers";
import { randomFor } from "./random";
import { idOf } from "./sample-ids";
import { type Direction, idea, levels } from "./signal-parts";

type OrderType = "market" | "limit" | "stop" | "stop_limit";

/**
 * Running: `way` is how far the price has come from the entry to the first target (below zero: towards the stop).
 * Waiting: `way` is the distance to the entry in percent of the price; within half a percent it counts as near.
 */
type Open = [
  provider: string,
  asset: string,
  direction: Direction,
  order: OrderType,
  state: "running" | "waiting",
  way: number,
  hoursOld: number,
  premium?: "premium",
];

/**
 * A provider may have one line per asset, because the signal's id is made from these two. The
 * number of lines is also written into the evaluation cycles in operations.ts as the count of
 * signals checked.
 */
const open: Open[] = [
  ["northline", "EUR/USD", "buy", "market", "running", 0.34, 2],
  ["northline", "GBP/USD", "sell", "limit", "running", 0.12, 3.5, "premium"],
  ["northline", "USD/CHF", "sell", "limit", "waiting", 0.31, 1.2],
  ["northline", "EUR/GBP", "buy", "stop", "waiting", 0.22, 0.6, "premium"],
  ["havlik", "XAU/USD", "buy", "limit", "running", 0.46, 5],
  ["havlik", "XAG/USD", "buy", "limit", "waiting", 1.4, 3],
  ["havlik", "COPPER", "buy", "market", "running", -0.15, 26, "premium"],
  ["okafor", "BTC/USD", "buy", "limit", "running", 0.28, 7],
  ["okafor", "ETH/USD", "buy", "limit", "waiting", 3.1, 31, "premium"],
  ["baek", "PEPE/USD", "buy", "stop", "waiting", 0.42, 1.5],
  ["baek", "SOL/USD", "buy", "market", "running", 0.61, 11],
  ["baek", "DOGE/USD", "sell", "market", "running", -0.22, 4],
  ["baek", "SHIB/USD", "buy", "limit", "waiting", 4.2, 15],
  ["kessler", "DE40", "buy", "market", "running", 0.38, 1.4],
  ["kessler", "US500", "buy", "stop", "waiting", 0.18, 0.8, "premium"],
  ["kessler", "NAS100", "sell", "limit", "running", 0.22, 2.6, "premium"],
  ["tallis", "MSFT", "buy", "limit", "running", 0.52, 20],
  ["tallis", "AAPL", "buy", "limit", "waiting", 1.1, 27],
  ["tallis", "JPM", "buy", "market", "running", 0.08, 6],
  ["tallis", "COST", "sell", "stop", "waiting", 0.9, 44, "premium"],
  ["benali", "WTI", "sell", "market", "running", 0.27, 8],
  ["benali", "NATGAS", "buy", "stop_limit", "waiting", 1.8, 18],
  ["benali", "BRENT", "sell", "limit", "waiting", 0.36, 3],
  ["morishita", "USD/JPY", "buy", "market", "running", -0.31, 0.5],
  ["morishita", "GBP/JPY", "sell", "limit", "waiting", 0.27, 0.3],
  ["lindqvist", "AUD/NZD", "buy", "limit", "running", 0.41, 62],
  ["lindqvist", "USD/CAD", "sell", "limit", "waiting", 0.7, 38],
  ["lindqvist", "NZD/USD", "buy", "market", "running", 0.19, 16],
  ["ruales", "JP225", "buy", "stop", "waiting", 0.8, 12],
  ["ruales", "BTC/USD", "buy", "stop_limit", "waiting", 2.2, 22],
  ["ruales", "UK100", "sell", "stop", "running", 0.33, 33, "premium"],
  ["vosloo", "WHEAT", "buy", "market", "running", 0.24, 70],
  ["vosloo", "COFFEE", "buy", "limit", "waiting", 1.6, 40],
  ["conti", "NVDA", "buy", "market", "running", -0.4, 1],
  ["conti", "TSLA", "sell", "market", "running", 0.1, 0.4, "premium"],
  ["adeyemi", "AUD/USD", "buy", "market", "running", 0.29, 2.2],
  ["adeyemi", "XAU/USD", "buy", "stop", "waiting", 0.45, 1],
];

/**
 * Here risk is the distance to the stop as a share of the entry, and risk * reward the distance to
 * the first target.
 */
function entryOf([, asset, direction, order, state, way]: Open, risk: number, reward: number) {
  const { price } = instrumentOf(asset);
  // Turns the sums round for a sell, where a falling price is progress.
  const up = direction === "buy" ? 1 : -1;
  // Solves price = entry * (1 + up * way * risk * reward) for the entry. A buy at price 101 with
  // way 0.5, risk 0.01 and reward 2 gives 101 / 1.01 = 100; the target is 102 and the price is
  // halfway. A negative way puts the entry on the other side, as the price has moved towards the
  // stop.
  if (state === "running") return price / (1 + up * way * risk * reward);
  // a limit waits for a better price than the present one, a stop for a worse one
  return price * (1 + ((order === "limit" ? -up : up) * way) / 100);
}

export async function addOpenSignals({ ago, insert }: Filling) {
  const random = randomFor("open signals");
  const rows = open.map((line) => {
    const [key, asset, direction, order, state, way, hoursOld, premium] = line;
    const one = providers.find((candidate) => candidate.key === key);
    if (!one) throw new Error(`The sample data has no provider ${key}`);
    const { digits, dailyMove } = instrumentOf(asset);
    // The stop is given in daily moves and is at least 0.6 of one: a daily move of 0.01 and a stop
    // of 0.4 give a risk of 0.006, not 0.004.
    const risk = dailyMove * Math.max(one.trade.stop, 0.6);
    const reward = one.trade.reward * 1.1;
    // entryOf has to get the same risk and reward as levels, otherwise the progress wouldn't fit
    // the targets.
    const level = levels(asset, direction, entryOf(line, risk, reward), risk, reward);
    const isRunning = state === "running";
    // A stop-limit order is triggered 0.1% before its entry: for a buy slightly below the entry,
    // for a sell slightly above, so that the price passes the trigger first.
    const toStop = direction === "buy" ? -0.001 : 0.001;
    // The fields after the spread win over fields of the same name from idea. A market order runs
    // from the moment it is published, while other running orders were filled after 30% of their
    // age: published 5 hours ago means activated 3.5 hours ago. Waiting signals have no activation
    // and no progress.
    return {
      id: idOf(`signal/${key}/${asset}`),
      ...idea(one, asset, direction, level, random),
      order_type: order === "market" ? "market" : `${direction}_${order}`,
      stop_price: order === "stop_limit" ? rounded(level.entry_price * (1 + toStop), digits) : undefined,
      is_premium: premium !== undefined,
      status: isRunning ? "active" : "pending",
      created_at: ago(hours(hoursOld)),
      activated_at: isRunning ? ago(hours(order === "market" ? hoursOld : hoursOld * 0.7)) : undefined,
      activation_price: isRunning ? level.entry_price : undefined,
      rr_progress: isRunning ? way : undefined,
    };
  });
  await insert("signals", rows);
  // The set keeps one entry for an asset that several providers use, such as BTC/USD. Without it
  // the same candles would be inserted twice.
  await addPrices({ ago, insert }, [...new Set(open.map(([, asset]) => asset))]);
}

/** The last hour of every instrument in use; the newest candle is from this minute, so that prices show at once. */
async function addPrices({ ago, insert }: Pick<Filling, "ago" | "insert">, assets: string[]) {
  await insert(
    "live_prices",
    assets.flatMap((asset) => {
      const { price, digits, dailyMove } = instrumentOf(asset);
      // Twelve candles, five minutes apart, from now back to 55 minutes ago.
      return Array.from({ length: 12 }, (_, at) => {
        // For the newest candle, at = 0, the sine and the last factor are 0, so it closes at the
        // present price. Older ones swing more widely, but by less than a twentieth of the daily
        // move.
        const close = rounded(price * (1 + (dailyMove / 20) * Math.sin(at * 0.9) * (at / 12)), digits);
        const step = price * (dailyMove / 80);
        const time = ago((at * 5) / 1440);
        // Symbols are stored without the slash, EURUSD for EUR/USD. The first 16 characters of the
        // time reach as far as the minute, which relies on ago giving ISO text in UTC.
        return {
          symbol: asset.replace("/", ""),
          candle_time: `${time.slice(0, 16)}:00Z`, // each candle begins with its minute
          close,
          high: rounded(close + step, digits),
          low: rounded(close - step, digits),
          received_at: time,
        };
      });
    }),
  );
}
