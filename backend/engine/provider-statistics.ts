import type { Database } from "../server/database";
import { attempt } from "./attempt";

/**
 * Works out all providers' figures anew: what ranks counts trades that lose while they run, and so moves with the market. One
 * after another, so that no page and no closing signal has to wait for it.
 */
export async function refreshStatistics(db: Database): Promise<void> {
  const providers = await db.service((sql) => sql<{ id: string }>("select id from providers"));
  for (const { id } of providers) {
    await attempt(db, "provider statistics", () =>
      db.service((sql) => sql("select refresh_provider_statistics(($1::text)::uuid)", [id])),
    );
  }
}
