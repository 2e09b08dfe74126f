import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";

/** Whether staff have approved the provider's identity check, without which nothing is paid out. */
export const identityCheck = (userId: string) =>
  queryOptions({
    queryKey: ["provider-kyc-status", userId],
    meta: { shows: ["providers"] },
    queryFn: async () => {
      const providers = getBackendClient().from("providers");
      const row = await oneOrNone(providers.select("id, kyc_verified").eq("user_id", userId).maybeSingle());
      return row?.kyc_verified === true;
    },
    // Staff decide while the provider waits.
    refetchOnMount: "always",
  });
