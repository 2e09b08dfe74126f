import type { Database } from "../server/database";
import { writePrices } from "./prices";

/** The most that a price moves in ten seconds, as a share of it: two pips of EUR/USD, or about one percent in a day. */
const largestStep = 0.0002;

/** The distance from which pages call an entry near, as a share of it. */
const near = 0.005;
/** A step towards an entry: ten of them cover that distance within two minutes. */
const stride = near / 10;

interface Instrument {
  symbol: string;
  price: number | null;
  /** Where the price starts when the instrument has none yet. */
  start: number;
  /** Entries of the signals that were published lately and still wait, newest first. */
  awaited: number[];
  /** The directions of running trades. */
  held: ("buy" | "sell")[];
}

/**
 * A small random step. Towards a new order whose entry is near, the price goes straight, so that its provider sees the
 * signal come to life. Distant entries don't count: on the way the price would reach the stops of others. Nor does it
 * go where a running trade gains: its provider could draw the price there with waiting orders.
 */
export function nextPrice({ price, start, awaited, held }: Omit<Instrument, "symbol">, random: () => number): number {
  if (price === null) return start;
  const goal = awaited.find(
    (entry) => Math.abs(entry - price) <= entry * near && !held.includes(entry > price ? "buy" : "sell"),
  );
  if (goal === undefined) return Number((price * (1 + (random() * 2 - 1) * largestStep)).toPrecision(6));
  if (Math.abs(goal - price) <= goal * stride) return goal;
  return Number((price + Math.sign(goal - price) * goal * stride).toPrecision(6));
}

/** Prices that absurd levels of a signal lead to are left out: the table would refuse them together with all others. */
const isPossible = (price: number) => price > 1e-15 && price < 1e15;

const instrumentsInUse = `
  with used as (
    select price_symbol(asset) as symbol, created_at, entry_price as start,
      case when activated_at is null and created_at > now() - interval '10 minutes' then entry_price end as awaited,
      case when activated_at is not null then direction end as held
    from signals where status in ('pending', 'active')
    union all -- an instrument that only a price alert names starts just short of its target
    select price_symbol(asset), '-infinity', target_price * case direction when 'above' then 0.998 else 1.002 end, null, null
    from price_alerts where is_enabled and not is_triggered
    union all -- the sizes of trades in these currencies are worked out in dollars
    select unnest('{EURUSD,GBPUSD,AUDUSD,NZDUSD,USDJPY,USDCHF,USDCAD}'::text[]), '-infinity', null, null, null
  )
  select symbol, (array_agg(start order by created_at desc))[1]::float8 as start,
    coalesce(json_agg(awaited order by created_at desc) filter (where awaited is not null), '[]') as awaited,
    coalesce(json_agg(held) filter (where held is not null), '[]') as held,
    -- also an old price, so that a site that was off goes on from there
    (select close from live_prices p where p.symbol = used.symbol and candle_time <= now()
     order by candle_time desc limit 1)::float8 as price
  from used group by symbol`;

/** Gives every instrument in use a made-up price of this moment. */
export function feedPrices(db: Database): Promise<void> {
  return db.service(async (sql) => {
    const instruments = await sql<Instrument>(instrumentsInUse);
    const prices = instruments.map((one) => ({ symbol: one.symbol, price: nextPrice(one, Math.random) }));
    await writePrices(
      sql,
      prices.filter(({ price }) => isPossible(price)),
    );
  });
}
