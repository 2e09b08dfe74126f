import type { Sql } from "../server/database";

export type PlanPrices = Record<"trader" | "pro" | "elite", { usd: number; btc: string; eth: string }>;

/**
 * What a month of each plan costs. Coins keep every digit, also zeros at the end, since that is what people are asked
 * to send.
 */
export async function planPrices(sql: Sql): Promise<PlanPrices> {
  const [found] = await sql<{ prices: PlanPrices }>(
    "select json_object_agg(tier, json_build_object('usd', usd, 'btc', btc::text, 'eth', eth::text)) as prices from plan_prices()",
  );
  return found?.prices as PlanPrices;
}
