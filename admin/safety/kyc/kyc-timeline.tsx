/*
 * Tells the course of a submission as steps: handed in, then waiting or reviewed, then the verdict
 * if there is one. The steps come from the status and the two dates in the row, not from a stored
 * history, so earlier rounds of review don't appear. Only the reviewer's name is fetched, and the
 * steps wait for it behind placeholders.
 */
import { useQuery } from "@tanstack/react-query";
import { CircleCheck, CircleX, Clock, type LucideIcon, UserCheck } from "lucide-react";
import { nameOf } from "~/admin/people-of";
import { Badge } from "~/ui/badge";
import { dateText } from "~/ui/format/dates";
import { Skeleton } from "~/ui/skeleton";
import { TimelineStep } from "../timeline-step";
import { type KycSubmission, kycReviewer } from "./kyc-reads";

interface Step {
  icon: LucideIcon;
  look: string;
  title: string;
  text: string;
  /**
   * Null leaves out the line with the date.
   */
  at: string | null;
  isRunning?: boolean;
}

const buy = "bg-buy/12 text-buy";
const sell = "bg-sell/12 text-sell";
/**
 * Not every status has an entry. stepsOf falls back to muted colours for the others.
 */
const looks: Partial<Record<string, string>> = { pending: "brand-tint", approved: buy, rejected: sell };

/**
 * Pending has no entry here, which is why its timeline ends after two steps while an approved or
 * rejected one has three. The date is left out because stepsOf adds it from the submission.
 */
const verdicts: Partial<Record<string, Omit<Step, "at">>> = {
  approved: { icon: CircleCheck, look: buy, title: "Verification Approved", text: "User identity has been verified" },
  rejected: { icon: CircleX, look: sell, title: "Verification Rejected", text: "Documents did not pass verification" },
};

type Told = Pick<KycSubmission, "status" | "created_at" | "reviewed_at">;

/**
 * The titles must differ within one timeline, since they are the keys of the list.
 */
function stepsOf({ status, created_at, reviewed_at }: Told, reviewer: string): Step[] {
  const look = looks[status] ?? "bg-muted text-muted-foreground";
  // Undefined for a status without a verdict, and the spread below then adds no step.
  const verdict = verdicts[status];
  return [
    { icon: Clock, look: buy, title: "KYC Submitted", text: "Documents uploaded for verification", at: created_at },
    status === "pending"
      ? {
          icon: UserCheck,
          look,
          title: "Awaiting Review",
          text: "Waiting for admin verification",
          at: reviewed_at,
          isRunning: true,
        }
      : { icon: UserCheck, look, title: "Review Completed", text: `Reviewed by ${reviewer}`, at: reviewed_at },
    ...(verdict ? [{ ...verdict, at: reviewed_at }] : []),
  ];
}

/** The way of somebody's papers through the review. */
export function KycTimeline({ submission }: { submission: KycSubmission }) {
  // Without a reviewer the query is skipped and isLoading stays false, so the steps show at once.
  // If no profile is found or the read fails in the end, the text says "admin" in place of a name.
  const { data: reviewer, isLoading } = useQuery(kycReviewer(submission.reviewed_by));
  return (
    <section className="flex flex-col gap-4">
      <h3 className="text-xs font-semibold text-foreground">Verification Timeline</h3>
      {isLoading ? (
        <div role="status" aria-label="Loading timeline" className="flex flex-col gap-3">
          <Skeleton className="h-14" />
          <Skeleton className="h-14" />
        </div>
      ) : (
        <ol className="flex flex-col">
          {stepsOf(submission, reviewer ? nameOf(reviewer, "Admin") : "admin").map(
            ({ icon, look, title, text, at, isRunning }) => (
              <TimelineStep key={title} icon={icon} look={look}>
                <p className="flex flex-wrap items-center gap-1.5 text-xs font-medium text-foreground">
                  {title}
                  {isRunning && <Badge variant="medium">In Progress</Badge>}
                </p>
                <p className="mt-1 text-xs text-muted-foreground">{text}</p>
                {at && <p className="mt-0.5 text-xs text-muted-foreground">{dateText(at, "MMM d, yyyy '•' h:mm a")}</p>}
              </TimelineStep>
            ),
          )}
        </ol>
      )}
    </section>
  );
}
