import type { InvalidateQueryFilters, QueryClient } from "@tanstack/react-query";
import type { Table } from "~/core/backend/database.gen";
import { triggerEffects } from "~/core/backend/triggers.gen";

/**
 * Makes every read stale that shows one of the tables, or one that the database changes with them. Those on the screen
 * are read again, unless told otherwise.
 */
export function markChanged(client: QueryClient, tables: readonly Table[], options: InvalidateQueryFilters = {}): void {
  const changed = new Set(tables.flatMap((table) => [table, ...(triggerEffects[table] ?? [])]));
  const predicate: InvalidateQueryFilters["predicate"] = ({ meta }) =>
    meta?.shows.some((table) => changed.has(table)) ?? false;
  void client.invalidateQueries({ ...options, predicate });
}
