import type { Database } from "../server/database";

/** Triggers the price alerts whose price was reached, each of them once. */
export async function triggerPriceAlerts(db: Database): Promise<void> {
  await db.service((sql) =>
    sql(`
      update price_alerts a set is_triggered = true, triggered_at = now()
      from trusted_prices(array(select asset from price_alerts where is_enabled and not is_triggered)) p
      where is_enabled and not is_triggered and p.asset = a.asset
        and case direction when 'above' then price >= target_price else price <= target_price end`),
  );
}
