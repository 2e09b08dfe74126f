import type { Database } from "../server/database";

/** Marks that the price has reached become triggered; a triggered one is never looked at again. */
export async function triggerPriceAlerts(db: Database): Promise<void> {
  await db.service((sql) =>
    sql(`
      update price_alerts a set is_triggered = true, triggered_at = now()
      from price_alerts w
      cross join lateral signal_current_prices(array[w.asset]) p
      where a.id = w.id and a.is_enabled and not a.is_triggered and p.captured_at > now() - interval '90 seconds'
        and case w.direction when 'above' then p.current_price >= w.target_price else p.current_price <= w.target_price end`),
  );
}
