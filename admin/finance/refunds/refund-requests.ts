import { queryOptions } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { type Person, peopleOf } from "~/admin/people-of";
import { reviewStamp } from "~/admin/review-stamp";
import { withStatus } from "~/admin/with-status";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allFromNewest } from "~/core/backend/rows";
import { dollars } from "~/ui/format/money";

export type RefundRequest = Tables<"refund_requests"> & {
  person?: Person;
  /** The payment that is asked back. */
  payment: { confirmed_at: string | null } | null;
};

/** The requests of all users, the newest first. All are read, so that even the oldest one that waits is seen. */
export const refundRequests = queryOptions({
  queryKey: ["admin-refunds"],
  meta: { shows: ["refund_requests", "crypto_payments", "profiles"] },
  queryFn: async (): Promise<RefundRequest[]> => {
    const requests = await allFromNewest<RefundRequest>(() =>
      getBackendClient().from("refund_requests").select("*, payment:crypto_payments(confirmed_at)"),
    );
    const people = await peopleOf(requests.map(({ user_id }) => user_id));
    return requests.map((request) => ({ ...request, person: people.get(request.user_id ?? "") }));
  },
  // Members may have asked since the last visit.
  refetchOnMount: "always",
});

/** The amount that was paid, in dollars whatever the coin. */
export const refundAmount = ({ amount_paid }: Pick<RefundRequest, "amount_paid">): string => dollars(amount_paid ?? 0);

/**
 * Whether there are several undecided requests for the same payment. The later one can name another address for the
 * money.
 */
export const isAskedTwice = (requests: RefundRequest[], { payment_id, status }: RefundRequest): boolean =>
  status === "pending" &&
  withStatus(requests, "pending").filter((one) => payment_id && one.payment_id === payment_id).length > 1;

const noteIn = (note: string) => ({ admin_note: note.trim() || null });

export const reviewRefundRequest = ({ id, status }: RefundRequest, decision: "approved" | "rejected", note: string) =>
  decide("refund_requests", { id, status }, { status: decision, ...reviewStamp(), ...noteIn(note) });

/** Marks an approved refund as paid. Who approved it, and when, stays stored. */
export async function markRefundPaid({ id, status }: RefundRequest, hash: string, note: string) {
  const payout_tx_hash = hash.trim();
  if (!payout_tx_hash) throw new Error("Paste the payout transaction hash first");
  return decide("refund_requests", { id, status }, { status: "paid", payout_tx_hash, ...noteIn(note) });
}
