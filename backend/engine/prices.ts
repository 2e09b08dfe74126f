import type { Sql } from "../server/database";

export interface Price {
  symbol: string;
  price: number;
}

/** Adds each price to its symbol's candle of the running minute. */
export async function writePrices(sql: Sql, prices: Price[]): Promise<void> {
  await sql(
    `insert into live_prices (symbol, candle_time, close, high, low)
     select symbol, date_trunc('minute', now()), price, price, price
     from json_to_recordset(($1::text)::json) as p (symbol text, price numeric)
     on conflict (symbol, candle_time) do update set close = excluded.close, received_at = excluded.received_at,
       high = greatest(live_prices.high, excluded.high), low = least(live_prices.low, excluded.low)`,
    [JSON.stringify(prices)],
  );
}
