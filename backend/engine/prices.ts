import type { Sql } from "../server/database";
import { log } from "../server/log";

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

/** Logs each instrument for which the feed sends 0 or nothing, once and not with every price. */
export async function logMissingPrices(sql: Sql): Promise<void> {
  const missing = await sql<{ symbol: string }>(
    "update refused_prices set is_logged = true where price is null and not is_logged returning symbol",
  );
  if (missing.length === 0) return;
  const symbols = missing.map(({ symbol }) => symbol).join(", ");
  log("prices", `The feed sends no price, or 0, for ${symbols}. Their last one stands.`, "warn");
}
