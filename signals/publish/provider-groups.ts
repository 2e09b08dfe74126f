/*
 * Describes the query for one provider's forum categories, sorted by sort_order and cached under
 * the provider's id, so that callers asking for the same provider share one result.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";

/** The forum groups that a provider can post a signal to. */
export const providerGroups = (providerId: string) =>
  queryOptions({
    queryKey: ["provider-groups", providerId],
    meta: { shows: ["forum_categories"] },
    queryFn: () =>
      rowsOf(
        getBackendClient()
          .from("forum_categories")
          .select("id, name, slug, is_subscriber_only")
          .eq("provider_id", providerId)
          .order("sort_order"),
      ),
  });
