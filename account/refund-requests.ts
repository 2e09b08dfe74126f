import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows } from "~/core/backend/rows";

export type RefundRequest = Pick<Tables<"refund_requests">, "id" | "payment_id" | "status">;

/** What somebody has asked back, the newest first. */
export const refundRequests = (userId: string) =>
  queryOptions({
    queryKey: ["refund-requests", userId],
    meta: { shows: ["refund_requests"] },
    queryFn: () =>
      allRows<RefundRequest>((from, to) =>
        getBackendClient()
          .from("refund_requests")
          .select("id, payment_id, status")
          .eq("user_id", userId)
          .order("created_at", { ascending: false })
          .order("id")
          .range(from, to),
      ),
  });

/**
 * The state of a payment's refund. Once one of its requests is granted the others are rejected, so a rejected one
 * counts only when there is no other.
 */
export function refundStatus(requests: RefundRequest[], paymentId: string): string | undefined {
  const own = requests.filter(({ payment_id }) => payment_id === paymentId);
  return (own.find(({ status }) => status !== "rejected") ?? own[0])?.status;
}

export const refundNotes: Partial<Record<string, string>> = {
  pending: "A refund was requested. We answer within 1–2 business days.",
  approved: "Your refund was approved. We are sending it to you.",
  paid: "This payment was sent back to you.",
  rejected: "Your refund request was not approved.",
};
