/*
 * Shows the signed-in user either the identity form or a notice about the papers already handed
 * in. KycSection finds the user, and IdentityCheck reads the row and decides between the two. For
 * a rejected row, the button in Outcome sets a flag that brings the form back, filled from that
 * row, and the form's onSent clears the flag again. The flag counts only while the status is
 * "rejected", so a row that is read as pending shows its notice whatever the flag says.
 */
import { useQuery } from "@tanstack/react-query";
import { BadgeCheck, Clock, type LucideIcon, ShieldX } from "lucide-react";
import { type ReactNode, useState } from "react";
import { late } from "~/core/late";
import { LateForm, LoadingForm } from "~/core/late-form";
import { useAuth } from "~/core/session/use-auth";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { dateText, fullDay } from "~/ui/format/dates";
import { QueryView } from "~/ui/query-view";
import { useLostFocus } from "~/ui/use-lost-focus";
import type { KycSubmission } from "./kyc-schema";
import { kycSubmission } from "./kyc-submission";

/**
 * Made once at module level, so the first submission and the resubmission use the same late
 * script.
 */
const kycForm = late(() => import("./kyc-form").then((file) => file.KycForm));

/** How the user's identity check stands, and the form for it while there is something to hand in. */
export function KycSection() {
  const { user } = useAuth();
  // The key starts IdentityCheck afresh for another user, so one account's open resubmission
  // doesn't carry over to the next. Without a user, nothing is shown.
  return user && <IdentityCheck key={user.id} userId={user.id} />;
}

function IdentityCheck({ userId }: { userId: string }) {
  const submission = useQuery(kycSubmission(userId));
  // Kept here, so that the form stays when the row is read again, which happens on every return from the file chooser.
  const [isResubmitting, setResubmitting] = useState(false);
  // The text changes when the notice and the form swap places, as from "rejected false" to
  // "rejected true" when the button is pressed and then leaves the page. The tabIndex of -1 below
  // lets a script focus the section without making it a stop for the Tab key.
  const section = useLostFocus<HTMLDivElement>(`${submission.data?.status} ${isResubmitting}`);
  return (
    <div ref={section} tabIndex={-1} className="outline-hidden">
      <QueryView
        query={submission}
        loading={<LoadingForm label="Loading identity check" />}
        failed={{ title: "Couldn't load your identity check" }}
        empty={<LateForm script={kycForm}>{(KycForm) => <KycForm userId={userId} />}</LateForm>}
      >
        {(row) =>
          row.status === "rejected" && isResubmitting ? (
            <LateForm script={kycForm}>
              {(KycForm) => <KycForm userId={userId} rejected={row} onSent={() => setResubmitting(false)} />}
            </LateForm>
          ) : (
            <Outcome submission={row} onResubmit={() => setResubmitting(true)} />
          )
        }
      </QueryView>
    </div>
  );
}

/**
 * Approved and pending are tested by name, and any other status ends in the rejected notice. Only
 * that one offers the button, so onResubmit isn't reachable from the other two.
 */
function Outcome({ submission, onResubmit }: { submission: KycSubmission; onResubmit: () => void }) {
  const { status, created_at, reviewed_at, rejection_reason: reason } = submission;
  if (status === "approved") {
    return (
      <Notice icon={BadgeCheck} color="text-buy" title="Identity Verified">
        <p>
          Your KYC was approved on {reviewed_at ? fullDay(reviewed_at) : "—"}. The "Verified Identity" badge will appear
          on your public provider profile.
        </p>
      </Notice>
    );
  }
  if (status === "pending") {
    return (
      <Notice icon={Clock} color="text-primary" title="Under Review">
        <p>
          Submitted {dateText(created_at, "MMM d, yyyy 'at' h:mm a")}. Our team reviews submissions within 24–48 hours.
          We'll email you when a decision is made.
        </p>
      </Notice>
    );
  }
  return (
    <Notice icon={ShieldX} color="text-sell" title="Submission Rejected">
      {reason && (
        <p className="text-foreground">
          <span className="font-semibold">Reason:</span> {reason}
        </p>
      )}
      <p>Please correct the issue above and resubmit.</p>
      <Button variant="outline" size="lg" className="mt-3" onClick={onResubmit}>
        Resubmit KYC
      </Button>
    </Notice>
  );
}

interface NoticeProps {
  icon: LucideIcon;
  /**
   * A text color class. It reaches the icon because Lucide icons are drawn in the current text
   * color.
   */
  color: string;
  title: string;
  children: ReactNode;
}

/**
 * The status role makes this a polite live region, through which screen readers can announce a
 * changed outcome without moving the focus.
 */
const Notice = ({ icon: Icon, color, title, children }: NoticeProps) => (
  <div role="status" className="flex gap-3 rounded-lg border p-4 sm:p-5">
    <Icon aria-hidden className={cn("size-5 shrink-0", color)} />
    <div className="min-w-0 space-y-1 text-xs leading-relaxed wrap-anywhere text-muted-foreground">
      <h3 className="text-sm font-semibold text-foreground">{title}</h3>
      {children}
    </div>
  </div>
);
