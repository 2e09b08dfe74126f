import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, countOf, countOnly } from "~/core/backend/rows";
import { safetyKeys } from "../keys";

export type ProviderRecord = Tables<"providers">;

/** The newest first; "all" chooses nothing. */
export const directoryProviders = (tier: string, standing: string) =>
  queryOptions({
    queryKey: [...safetyKeys.providers, tier, standing],
    meta: { shows: ["providers"] },
    queryFn: () =>
      allRows((from, to) => {
        let rows = getBackendClient().from("providers").select("*");
        if (tier !== "all") rows = rows.eq("provider_tier", tier);
        if (standing !== "all") rows = rows.eq("enforcement_status", standing);
        return rows.order("created_at", { ascending: false }).order("id").range(from, to);
      }),
  });

const providers = () => getBackendClient().from("providers").select("id", countOnly);

const inTier = (tier: string) => countOf(providers().eq("provider_tier", tier));

export const providerCounts = queryOptions({
  queryKey: safetyKeys.providerCounts,
  meta: { shows: ["providers"] },
  queryFn: async () => {
    const [total, provisional, proven, partner, underReview] = await Promise.all([
      countOf(providers()),
      inTier("provisional"),
      inTier("proven"),
      inTier("partner"),
      countOf(providers().eq("enforcement_status", "under_review")),
    ]);
    return { total, provisional, proven, partner, underReview };
  },
});

export type ProviderCounts = Awaited<ReturnType<NonNullable<typeof providerCounts.queryFn>>>;
