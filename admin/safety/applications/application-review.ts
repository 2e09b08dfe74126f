import { decide } from "~/admin/decide";
import { reviewStamp } from "~/admin/review-stamp";
import { type DecisionMail, tellOfDecision } from "~/admin/tell-of-decision";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import type { ProviderApplication } from "./application-reads";
import type { ApplicationStatus } from "./application-status";

export interface ApplicationDecision {
  /** The application as staff saw it. If it has changed since, it isn't decided. */
  application: ProviderApplication;
  status: ApplicationStatus;
  /** Notes for colleagues. After a rejection without a message, the applicant reads them as the reason. */
  notes?: string;
  message?: string;
}

const defaultReason = "Your application did not meet our current requirements.";

/** The mail that the applicant gets after a decision, and what staff are told then. */
const mails: Partial<Record<ApplicationStatus, { done: string; of: (decision: ApplicationDecision) => DecisionMail }>> =
  {
    approved: {
      done: "Welcome email sent.",
      of: ({ application }) => ({ emailType: "provider_approved", providerName: application.applicant_name }),
    },
    rejected: {
      done: "Rejection email sent.",
      of: ({ notes, message }) => ({
        emailType: "provider_rejected",
        rejectionReason: message || notes || defaultReason,
      }),
    },
  };

/** Stores the decision. The database then does what makes the applicant a provider. */
async function decideApplication(decision: ApplicationDecision): Promise<void> {
  const { application, status, notes, message } = decision;
  await decide(
    "provider_applications",
    { id: application.id, status: application.status, submitted_at: application.submitted_at },
    { status, ...reviewStamp(), admin_notes: notes, admin_message: message },
  ).catch((error) => {
    // A person can have only one application that is open or approved.
    throw error.code === "23505"
      ? new Error("This person has applied again since. Look at the newer application.")
      : error;
  });
  const mail = mails[status];
  const done = "Application status updated";
  if (!mail) return say("success", done);
  await tellOfDecision({ userId: application.user_id, ...mail.of(decision) }, done, mail.done);
}

/** Decides applications one after the other. The first that fails ends the run, and those behind it stay undecided. */
export const useApplicationReview = () =>
  useSingleMutation({
    mutationKey: ["application-review"],
    mutationFn: async (decisions: ApplicationDecision[]) => {
      for (const decision of decisions) await decideApplication(decision);
    },
    onError: (error) => console.error("Error updating application:", error),
    meta: { changes: ["provider_applications"], failed: "Failed to update application status" },
  });
