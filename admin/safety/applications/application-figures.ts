/*
 * Counts the applications of a list by status and derives the approval rate and the average time
 * to a decision. A second function turns the number of pending ones into a sentence for the team.
 * Neither reads anything itself, so the figures cover just the rows handed in.
 */
import { withStatus } from "~/admin/with-status";
import { approvalRate, averageDays } from "../review-figures";
import type { ProviderApplication } from "./application-reads";
import type { ApplicationStatus } from "./application-status";

type Counted = Pick<ProviderApplication, "status" | "submitted_at" | "reviewed_at">;

/** The figures of the listed applications. */
export function applicationFigures(applications: Counted[]) {
  const count = (status: ApplicationStatus) => withStatus(applications, status).length;
  // Only these two count as decided. A row in `more_info` stays out of the average even when it
  // has a review time.
  const [approved, rejected] = [count("approved"), count("rejected")];
  return {
    total: applications.length,
    pending: count("pending"),
    approved,
    rejected,
    moreInfo: count("more_info"),
    processed: approved + rejected,
    approvalRate: approvalRate(approved, rejected),
    /** In days. */
    processingTime: averageDays(
      applications
        .filter(({ status }) => status === "approved" || status === "rejected")
        .map(({ submitted_at, reviewed_at }) => ({ from: submitted_at, to: reviewed_at })),
    ),
  };
}

export type ApplicationFigures = ReturnType<typeof applicationFigures>;

/** What the length of the queue means for the team. */
export function queueInsight(pending: number): string {
  if (pending === 0) return "No pending applications. All caught up!";
  // The limit itself is still healthy: 5 gets the calm sentence, 6 the urgent one.
  return pending > 5
    ? `${pending} applications awaiting review. Consider prioritizing the oldest submissions.`
    : `${pending} applications in queue. Processing time is healthy.`;
}
