import type { Database } from "../server/database";
import { type Price, writePrices } from "./prices";

/** Eight pips of EUR/USD in ten seconds at most: lively, yet no jump in a chart. */
const largestStep = 0.0008;

interface Instrument {
  symbol: string;
  price: number | null;
  /** Where the price starts when the instrument has none yet. */
  start: number;
  /** Entry of the newest signal that was published lately and still waits. */
  awaited: number | null;
}

/**
 * A small random step. Towards an awaited entry the price goes straight, a third of the way at a time, so that a
 * provider sees a new signal come to life within a minute or two.
 */
export function nextPrice({ price, start, awaited }: Omit<Instrument, "symbol">, random: () => number): number {
  if (price === null) return start;
  const step = price * largestStep;
  if (awaited === null) return Number((price + (random() * 2 - 1) * step).toPrecision(6));
  const way = awaited - price;
  const stride = Math.max(Math.abs(way) / 3, step);
  return stride >= Math.abs(way) ? awaited : Number((price + Math.sign(way) * stride).toPrecision(6));
}

const instrumentsInUse = `
  with used as (
    select price_symbol(asset) as symbol, created_at, entry_price as start,
      case when activated_at is null and created_at > now() - interval '10 minutes' then entry_price end as awaited
    from signals where status in ('pending', 'active')
    union all -- an alert alone starts just short of its mark
    select price_symbol(asset), '-infinity', target_price * case direction when 'above' then 0.998 else 1.002 end, null
    from price_alerts where is_enabled and not is_triggered
  )
  select symbol, (array_agg(start order by created_at desc))[1]::float8 as start,
    (array_agg(awaited order by created_at desc) filter (where awaited is not null))[1]::float8 as awaited,
    (select close from live_prices p where p.symbol = used.symbol order by candle_time desc limit 1)::float8 as price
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
      prices.filter((one): one is Price => one.price !== null),
    );
  });
}
