/*
 * Warns staff when users other than the payer have named the same transaction hash. The hash keys
 * and filters the query, the payer's own rows are taken out after reading, and the rest is listed
 * in an alert, oldest first. Payments with the status "failed" don't count as claims.
 */
import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { TriangleAlert } from "lucide-react";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { Alert, AlertDescription } from "~/ui/alert";
import { dateText } from "~/ui/format/dates";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { type CryptoPayment, planOf } from "./crypto-payments";

/** All payments for which somebody has named this transfer. */
const transferClaims = (hash: string | null) =>
  queryOptions({
    queryKey: ["admin-transfer-claims", hash],
    meta: { shows: ["crypto_payments", "profiles"] },
    queryFn: hash
      ? () =>
          rowsOf(
            getBackendClient()
              .from("crypto_payments")
              .select("id, user_id, plan, status, created_at, profiles(full_name)")
              .eq("transaction_hash", hash)
              .neq("status", "failed")
              .order("created_at"),
          )
      : skipToken,
    refetchOnMount: "always",
  });

/** Tells staff, before they decide about a transfer that several people name, who the others are. */
export function TransferClaims({ payment: { transaction_hash, user_id } }: { payment: CryptoPayment }) {
  // Hooks have to run in the same order at each render, so this one stands before the return
  // below. Without a hash `skipToken` keeps it from reading, and the query stays pending. The
  // return comes before the view, or the skeleton would never go away.
  const claims = useQuery(transferClaims(transaction_hash));
  if (!transaction_hash) return null;
  // Rows are taken out by user and not by payment, so payers who named a transfer twice raise no
  // warning against themselves. Claims by users A, A and B leave only that of B when a payment of
  // A is shown.
  return (
    <QueryView
      query={{ ...claims, data: claims.data?.filter((claim) => claim.user_id !== user_id) }}
      loading={<Skeleton role="status" aria-label="Looking who else names this transfer" className="h-4" />}
      failed={{ title: "Couldn't look who else names this transfer" }}
      empty={null}
    >
      {(others) => (
        <Alert variant="warning">
          <TriangleAlert aria-hidden className="size-4" />
          <AlertDescription>
            Others say that they sent this transfer, too. Find out who did: confirming one payment rejects the others.
            <ul className="mt-1 font-semibold">
              {others.map(({ id, plan, status, created_at, profiles }) => (
                <li key={id}>
                  {[
                    profiles?.full_name || "Unknown",
                    planOf({ plan }),
                    dateText(created_at, "MMM d, HH:mm"),
                    status,
                  ].join(" · ")}
                </li>
              ))}
            </ul>
          </AlertDescription>
        </Alert>
      )}
    </QueryView>
  );
}
