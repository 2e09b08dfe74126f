import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allFromNewest } from "~/core/backend/rows";

/** For a plan of the platform, or a tip during a live stream. */
export type CryptoPayment = Tables<"crypto_payments"> & {
  profiles: Pick<Tables<"profiles">, "full_name" | "subscription_tier" | "subscription_expiry"> | null;
};

/** Everybody's, the newest first. */
export const cryptoPayments = queryOptions({
  queryKey: ["admin-crypto-payments"],
  meta: { shows: ["crypto_payments", "profiles"] },
  queryFn: () =>
    allFromNewest<CryptoPayment>(() =>
      getBackendClient()
        .from("crypto_payments")
        .select("*, profiles(full_name, subscription_tier, subscription_expiry)"),
    ),
  // People pay while staff are elsewhere in the console.
  refetchOnMount: "always",
});

/** The rest of such a plan is the identifier of the stream. */
export const isTip = ({ plan }: Pick<CryptoPayment, "plan">): boolean => plan.startsWith("stream_tip_");

export const planOf = (payment: Pick<CryptoPayment, "plan">): string => (isTip(payment) ? "Stream Tip" : payment.plan);
