/*
 * Stores the decisions of staff, one at a time from the dialog or several from the list. Both ways
 * go through reviewKyc, so they share the same check against what staff saw and the same stamp. A
 * single decision leaves its messages to the mutation's meta, while the bulk approval speaks for
 * each check itself.
 */
import { decide } from "~/admin/decide";
import { reviewStamp } from "~/admin/review-stamp";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import type { KycSubmission } from "./kyc-reads";

interface KycDecision {
  /** The check as staff saw it. If its documents were replaced since, nobody has seen them, and it isn't decided. */
  submission: KycSubmission;
  status: "approved" | "rejected";
  rejectionReason?: string;
  /** If they are left out, the stored notes stay. */
  adminNotes?: string;
}

const done = "KYC review completed";
const failed = "Failed to review KYC";

/**
 * An empty text and a missing one differ for the notes: "" becomes null and clears them, undefined
 * leaves them alone. For the reason both become null, so an approval removes an earlier one.
 */
const reviewKyc = ({ submission, status, rejectionReason, adminNotes }: KycDecision) => {
  const { id, updated_at, id_document_url, proof_of_address_url } = submission;
  return decide(
    "kyc_submissions",
    { id, status: submission.status, updated_at, id_document_url, proof_of_address_url },
    {
      status,
      rejection_reason: rejectionReason || null,
      admin_notes: adminNotes === undefined ? undefined : adminNotes || null,
      ...reviewStamp(),
    },
  ).catch((error) => {
    console.error("KYC review error:", error);
    // Thrown again, or the mutation would take the failure for a success and the dialog would
    // close.
    throw error;
  });
};

export const useKycReview = () =>
  useSingleMutation({
    mutationKey: ["kyc-review"],
    mutationFn: reviewKyc,
    meta: { changes: ["kyc_submissions"], done, failed, reason: "after" },
  });

/**
 * Throws again after telling the user, so that the bulk approval can count the failure.
 */
async function approve(submission: KycSubmission): Promise<void> {
  await reviewKyc({ submission, status: "approved" }).then(
    () => say("success", done),
    (error: Error) => {
      say("error", `${failed}: ${error.message}`);
      throw error;
    },
  );
}

/** Approves several checks. The user is told of each failure. */
export const useKycBulkApproval = () =>
  useSingleMutation({
    mutationKey: ["kyc-bulk-approval"],
    // Waits for all of them, so one failure doesn't hold up the rest. If one of three fails, two
    // stay approved and the mutation still ends as failed.
    mutationFn: async (submissions: KycSubmission[]) => {
      const ends = await Promise.allSettled(submissions.map(approve));
      if (ends.some(({ status }) => status === "rejected")) throw new Error("Not all were approved");
      say("success", `${submissions.length} submissions approved`);
    },
    meta: { changes: ["kyc_submissions"], failed: "Failed to approve some submissions", reason: "unsaid" },
  });
