import type { Database } from "../server/database";
import { type Price, writePrices } from "./prices";

/** Two pips of EUR/USD in ten seconds at most: about one percent in a day. */
const largestStep = 0.0002;

/** From here the pages call an entry near. */
const near = 0.005;
/** Takes a price over that distance in ten steps, within two minutes. */
const stride = near / 10;

interface Instrument {
  symbol: string;
  price: number | null;
  /** Where the price starts when the instrument has none yet. */
  start: number;
  /** Entries of the signals that were published lately and still wait, newest first. */
  awaited: number[];
}

/**
 * A small random step. Towards an awaited entry that is near the price goes straight, so that a provider sees a new
 * signal come to life; a distant one must not drag it through the stops of all others.
 */
export function nextPrice({ price, start, awaited }: Omit<Instrument, "symbol">, random: () => number): number {
  if (price === null) return start;
  const goal = awaited.find((entry) => Math.abs(entry - price) <= entry * near);
  if (goal === undefined) return Number((price * (1 + (random() * 2 - 1) * largestStep)).toPrecision(6));
  if (Math.abs(goal - price) <= goal * stride) return goal;
  return Number((price + Math.sign(goal - price) * goal * stride).toPrecision(6));
}

/** The table refuses what absurd levels lead to, and with it all other prices of the same moment. */
const isPossible = (price: number) => price > 1e-15 && price < 1e15;

const instrumentsInUse = `
  with used as (
    select price_symbol(asset) as symbol, created_at, entry_price as start,
      case when activated_at is null and created_at > now() - interval '10 minutes' then entry_price end as awaited
    from signals where status in ('pending', 'active')
    union all -- an alert alone starts just short of its mark
    select price_symbol(asset), '-infinity', target_price * case direction when 'above' then 0.998 else 1.002 end, null
    from price_alerts where is_enabled and not is_triggered
    union all -- the sizes of trades in these currencies are worked out in dollars
    select unnest('{EURUSD,GBPUSD,AUDUSD,NZDUSD,USDJPY,USDCHF,USDCAD}'::text[]), '-infinity', null, null
  )
  select symbol, (array_agg(start order by created_at desc))[1]::float8 as start,
    coalesce(json_agg(awaited order by created_at desc) filter (where awaited is not null), '[]') as awaited,
    (select current_price from signal_current_prices(array[used.symbol]))::float8 as price
  from used group by symbol`;

/** Gives every instrument in use a price of this moment. Without `moves` the known ones stay where they are. */
export function feedPrices(db: Database, moves: boolean): Promise<void> {
  return db.service(async (sql) => {
    const instruments = await sql<Instrument>(instrumentsInUse);
    const prices = instruments.map((one) => ({
      symbol: one.symbol,
      price: moves ? nextPrice(one, Math.random) : one.price,
    }));
    await writePrices(
      sql,
      prices.filter((one): one is Price => one.price !== null && isPossible(one.price)),
    );
  });
}
