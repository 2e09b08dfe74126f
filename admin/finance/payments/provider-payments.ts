/*
 * Describes the paged list of provider payments: its cache key, the tables it shows and how it is
 * read. The query joins the payer's and the provider's name, and asks for the exact number of rows
 * along with them.
 */
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import type { PagedList } from "~/core/query/use-pages";
import { waitingFirst } from "../waiting-first";

/** For a subscription to one provider. */
export type ProviderPayment = Tables<"provider_subscription_payments"> & {
  profiles: { full_name: string | null } | null;
  /**
   * The key must match the alias `provider:providers(name)` in the query below.
   */
  provider: { name: string } | null;
};

/** Everybody's. */
export const providerPayments: PagedList<ProviderPayment> = {
  queryKey: ["admin-provider-subscription-payments"],
  shows: ["provider_subscription_payments", "profiles", "providers"],
  read: waitingFirst(() =>
    getBackendClient()
      .from("provider_subscription_payments")
      .select("*, profiles(full_name), provider:providers(name)", { count: "exact" }),
  ),
};
