/*
 * Builds the two reads behind the provider directory: a paged, filtered list and a set of counts.
 * The list is keyed by the search text and both filters, so each combination is cached on its own,
 * while the counts ignore the filters. Both name "providers" under shows, the same name that the
 * early access mutation lists under changes.
 */
import { queryOptions } from "@tanstack/react-query";
import { countEach } from "~/admin/count-each";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { containing, countOnly } from "~/core/backend/rows";
import { newestFirst, type PagedList } from "~/core/query/use-pages";

export type ProviderRecord = Tables<"providers">;

/** Providers by a part of their name; "all" chooses nothing. */
export const directoryProviders = (search: string, tier: string, standing: string): PagedList<ProviderRecord> => ({
  queryKey: ["admin-providers", search, tier, standing],
  shows: ["providers"],
  read: newestFirst(() => {
    let rows = getBackendClient().from("providers").select("*", { count: "exact" });
    if (search) rows = rows.ilike("name", containing(search));
    if (tier !== "all") rows = rows.eq("provider_tier", tier);
    return standing === "all" ? rows : rows.eq("enforcement_status", standing);
  }),
});

export const providerCounts = queryOptions({
  queryKey: ["admin-provider-stats"],
  meta: { shows: ["providers"] },
  queryFn: () => {
    const providers = () => getBackendClient().from("providers").select("id", countOnly);
    // Returns a function and not a query, since countEach is given one function for each figure.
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

/**
 * Derived from the read, so a figure added to countEach appears here by itself. The options type
 * leaves queryFn optional, hence NonNullable.
 */
export type ProviderCounts = Awaited<ReturnType<NonNullable<typeof providerCounts.queryFn>>>;
