import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Table, Tables } from "~/core/backend/database.gen";
import { startingWith } from "~/core/backend/rows";
import type { PagedList } from "~/core/query/use-pages";
import { sumMoney } from "./sum-money";
import { waitingFirst } from "./waiting-first";

/** A payment for a plan of the platform, or a tip during a live stream. */
export type CryptoPayment = Tables<"crypto_payments"> & {
  profiles: Pick<Tables<"profiles">, "full_name" | "subscription_tier" | "subscription_expiry"> | null;
};

const tips = startingWith("stream_tip_");

/** The payments of all users: for plans, as tips or both. */
export const cryptoPayments = (kind: "all" | "tips" | "subscriptions" = "all"): PagedList<CryptoPayment> => ({
  queryKey: ["admin-crypto-payments", kind],
  shows: ["crypto_payments", "profiles"],
  read: waitingFirst(() => {
    const payments = getBackendClient()
      .from("crypto_payments")
      .select("*, profiles(full_name, subscription_tier, subscription_expiry)", { count: "exact" });
    if (kind === "all") return payments;
    return kind === "tips" ? payments.like("plan", tips) : payments.not("plan", "like", tips);
  }),
});

const decided: Table[] = ["crypto_payments", "provider_subscription_payments"];

/** How many payments staff have to decide or have decided, by status. */
export const paymentSums = queryOptions({
  queryKey: ["admin-payment-sums"],
  meta: { shows: decided },
  queryFn: () => sumMoney(decided),
  refetchOnMount: "always",
});

/** In a tip, `plan` is this prefix and the identifier of the stream. */
export const isTip = ({ plan }: Pick<CryptoPayment, "plan">): boolean => plan.startsWith("stream_tip_");

export const planOf = (payment: Pick<CryptoPayment, "plan">): string => (isTip(payment) ? "Stream Tip" : payment.plan);
