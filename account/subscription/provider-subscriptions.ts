import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRows } from "~/core/backend/rows";

/** The providers that the user pays for. */
export const providerSubscriptions = (userId: string) =>
  queryOptions({
    queryKey: ["provider-subscriptions", userId],
    meta: { shows: ["provider_subscriptions", "providers"] },
    queryFn: () =>
      allRows((from, to) =>
        getBackendClient()
          .from("provider_subscriptions")
          .select("id, provider_id, status, tier, started_at, expires_at, providers(name, avatar_url)")
          .eq("user_id", userId)
          .eq("status", "active")
          .order("id")
          .range(from, to),
      ),
  });
