/*
 * Builds the request for active providers that match the search text and filters. It comes back
 * unsent, so a caller can still add conditions, a second order and a limit.
 */
import { getBackendClient } from "~/core/backend/client";
import { containing } from "~/core/backend/rows";
import type { Narrowing } from "./discover-filters";

const columns =
  "id, name, avatar_url, win_rate, smoothed_win_rate, followers_count, total_signals, is_verified, performance_score";

/** The providers that somebody looks for, best score first. */
export function matchingProviders({ searchQuery, filters: { verified, minWinRate } }: Narrowing) {
  let request = getBackendClient().from("providers").select(columns).eq("is_active", true);
  const name = searchQuery.trim();
  if (name) request = request.ilike("name", containing(name));
  if (verified) request = request.eq("is_verified", true);
  // Zero means no minimum. Comparing with 0 would drop providers whose rate is null.
  if (minWinRate > 0) request = request.gte("win_rate", minWinRate);
  return request.order("performance_score", { ascending: false, nullsFirst: false });
}
