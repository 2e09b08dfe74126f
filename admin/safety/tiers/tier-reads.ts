/*
 * Reads what the tier pages show: the providers with their tiers, range by range, and the
 * platform's stored settings.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRows, rowsOf } from "~/core/backend/rows";

/**
 * Many providers share a tier and some may share a name, so `id` comes last to fix the order.
 * Without it, rows could repeat or go missing between ranges.
 */
export const tierProviders = queryOptions({
  queryKey: ["admin-tier-providers"],
  meta: { shows: ["providers"] },
  queryFn: () =>
    allRows((from, to) =>
      getBackendClient()
        .from("providers")
        .select("id, name, provider_tier, performance_score, win_rate, total_signals")
        .order("provider_tier")
        .order("name")
        .order("id")
        .range(from, to),
    ),
  refetchOnMount: "always",
});

export type TierProvider = Awaited<ReturnType<NonNullable<typeof tierProviders.queryFn>>>[number];

export const revenueShares = queryOptions({
  queryKey: ["admin-revenue-share-configs"],
  meta: { shows: ["platform_configs"] },
  queryFn: () => rowsOf(getBackendClient().from("platform_configs").select("*").order("key")),
});
