import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";

/** The user's newest application. */
export const existingApplication = (userId: string) =>
  queryOptions({
    queryKey: ["existing-provider-application", userId],
    meta: { shows: ["provider_applications"] },
    queryFn: () =>
      oneOrNone(
        getBackendClient()
          .from("provider_applications")
          .select("id, status, created_at, updated_at")
          .eq("user_id", userId)
          .order("created_at", { ascending: false })
          .limit(1)
          .maybeSingle(),
      ),
    // Forgotten with the page: by the next visit it may be handed in or decided.
    gcTime: 0,
  });
