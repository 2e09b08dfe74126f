import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allFromNewest } from "~/core/backend/rows";

/** For a subscription to one provider. */
export type ProviderPayment = Tables<"provider_subscription_payments"> & {
  profiles: { full_name: string | null } | null;
  provider: { name: string } | null;
};

/** Everybody's, the newest first. */
export const providerPayments = queryOptions({
  queryKey: ["admin-provider-subscription-payments"],
  meta: { shows: ["provider_subscription_payments", "profiles", "providers"] },
  queryFn: () =>
    allFromNewest<ProviderPayment>(() =>
      getBackendClient()
        .from("provider_subscription_payments")
        .select("*, profiles(full_name), provider:providers(name)"),
    ),
  refetchOnMount: "always",
});
