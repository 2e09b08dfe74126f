import { queryOptions } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allFromNewest } from "~/core/backend/rows";

export type PayoutRequest = Tables<"payout_requests"> & {
  profiles: { full_name: string | null; username: string | null } | null;
};

/** Everybody's, the newest first. */
export const payoutRequests = queryOptions({
  queryKey: ["admin-payout-requests"],
  meta: { shows: ["payout_requests", "profiles"] },
  queryFn: () =>
    allFromNewest<PayoutRequest>(() =>
      getBackendClient().from("payout_requests").select("*, profiles(full_name, username)"),
    ),
  // Providers may have asked since the last visit.
  refetchOnMount: "always",
});

export type PayoutAction = "approve" | "complete" | "reject";

/** A question to staff about a payout, which is kept as they saw it. */
export interface PayoutQuestion {
  payout: PayoutRequest;
  action: PayoutAction;
}

const statusAfter = { approve: "approved", complete: "completed", reject: "rejected" } as const;

/** Stores the decision, of which the database tells the provider. */
export const updatePayoutStatus = ({ payout: { id, status }, action }: PayoutQuestion) =>
  decide("payout_requests", { id, status }, { status: statusAfter[action] });
