import type { Database } from "../server/database";

/** Marks that the price has reached become triggered; a triggered one is never looked at again. */
export async function triggerPriceAlerts(db: Database): Promise<void> {
  await db.service((sql) =>
    sql(`
      update price_alerts set is_triggered = true, triggered_at = now()
      where is_enabled and not is_triggered and case direction
        when 'above' then trusted_price(asset) >= target_price else trusted_price(asset) <= target_price end`),
  );
}
