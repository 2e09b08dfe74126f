import { withStatus } from "~/admin/with-status";
import { rightNow } from "~/ui/clock";
import { approvalRate, averageDays, daysBetween } from "../review-figures";
import type { KycSubmission } from "./kyc-reads";

type Counted = Pick<KycSubmission, "status" | "created_at" | "updated_at" | "reviewed_at">;

/** How many whole days the documents have been waiting, since they were last sent in. */
export const daysPending = ({ updated_at }: Pick<KycSubmission, "updated_at">, now = rightNow()): number =>
  daysBetween(updated_at, now);

/** In days. Documents shouldn't wait longer than this. */
export const mostDaysPending = 7;

export function kycFigures(submissions: Counted[], now = rightNow()) {
  const pending = withStatus(submissions, "pending");
  const approved = withStatus(submissions, "approved").length;
  const rejected = withStatus(submissions, "rejected").length;
  return {
    total: submissions.length,
    pending: pending.length,
    approved,
    rejected,
    approvalRate: approvalRate(approved, rejected),
    /** In days. */
    processingTime: averageDays(
      submissions.map(({ created_at, reviewed_at }) => ({ from: created_at, to: reviewed_at })),
    ),
    overdue: pending.filter((one) => daysPending(one, now) > mostDaysPending).length,
  };
}

export type KycFigures = ReturnType<typeof kycFigures>;
