import { attempt } from "../server/attempt";
import type { Database } from "../server/database";

/**
 * Works out all providers' figures anew: those that rank them count running trades that are losing, and so change with
 * the market. It takes one provider after another, so that no page and no closing signal has to wait long.
 */
export async function refreshStatistics(db: Database): Promise<void> {
  const providers = await db.service((sql) => sql<{ id: string }>("select id from providers"));
  for (const { id } of providers) {
    await attempt(db, "provider statistics", () =>
      db.service((sql) => sql("select refresh_provider_statistics(($1::text)::uuid)", [id])),
    );
  }
}
