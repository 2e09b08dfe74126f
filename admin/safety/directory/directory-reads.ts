import { queryOptions } from "@tanstack/react-query";
import { countEach } from "~/admin/count-each";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, countOnly } from "~/core/backend/rows";

export type ProviderRecord = Tables<"providers">;

/** The newest first; "all" chooses nothing. */
export const directoryProviders = (tier: string, standing: string) =>
  queryOptions({
    queryKey: ["admin-providers", tier, standing],
    meta: { shows: ["providers"] },
    queryFn: () =>
      allRows((from, to) => {
        let rows = getBackendClient().from("providers").select("*");
        if (tier !== "all") rows = rows.eq("provider_tier", tier);
        if (standing !== "all") rows = rows.eq("enforcement_status", standing);
        return rows.order("created_at", { ascending: false }).order("id").range(from, to);
      }),
    // Followers, revenue and violations are the backend's.
    refetchOnMount: "always",
  });

export const providerCounts = queryOptions({
  queryKey: ["admin-provider-stats"],
  meta: { shows: ["providers"] },
  queryFn: () => {
    const providers = () => getBackendClient().from("providers").select("id", countOnly);
    const inTier = (tier: string) => () => providers().eq("provider_tier", tier);
    return countEach({
      total: providers,
      provisional: inTier("provisional"),
      proven: inTier("proven"),
      partner: inTier("partner"),
      underReview: () => providers().eq("enforcement_status", "under_review"),
    });
  },
  refetchOnMount: "always",
});

export type ProviderCounts = Awaited<ReturnType<NonNullable<typeof providerCounts.queryFn>>>;
