/*
 * Tells the applicant where the review stands and offers the step that fits. The status chooses
 * everything: the pill, the coloured box with its text, which of the two staff texts is quoted,
 * and which button follows. The component holds no form of its own; pressing the edit button calls
 * onEdit, and the caller answers by passing isEditing as true, which takes the button away again.
 */
import { LayoutDashboard, PencilLine } from "lucide-react";
import { Link } from "react-router";
import { useRole } from "~/core/session/use-role";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { dateText } from "~/ui/format/dates";
import { applicationStatusStyle } from "../application-status";
import type { ProviderApplication } from "./own-application";

/**
 * Keyed by the application's status. A status without an entry leaves out the whole coloured box,
 * while the pill above it still shows.
 */
const verdicts: Record<string, string> = {
  pending: "Your application is currently under review. We'll notify you once a decision is made.",
  approved: "Congratulations! Your application has been approved. You can now access provider features.",
  withdrawn: "You were a provider until our team took the role back. Please write to us if you have questions.",
  rejected: "Unfortunately, your application was not approved at this time.",
  more_info: "Additional information or documents are required to process your application.",
};

interface ApplicationVerdictProps {
  application: ProviderApplication;
  isEditing: boolean;
  onEdit: () => void;
}

/** Where the review stands, what staff have to say, and the next step. */
export function ApplicationVerdict({ application, isEditing, onEdit }: ApplicationVerdictProps) {
  // The two staff texts belong to different statuses: admin_notes is shown as the reason of a
  // rejection, admin_message as a quote under "more_info". An approved application shows neither,
  // even if both are filled.
  const { status, submitted_at, admin_notes, admin_message } = application;
  // Pill and box take their look from this one result, so they match for each status.
  const { label, icon: Icon, color, ground } = applicationStatusStyle(status);
  // Called from the link's onClick, which React Router runs before it navigates, so the role is
  // switched before the dashboard opens.
  const { switchRole } = useRole();
  return (
    <Card className="flex flex-col gap-3 p-4">
      <div className="flex flex-wrap items-start justify-between gap-2">
        <div>
          <h2 className="text-sm font-semibold text-foreground">Application Status</h2>
          <p className="mt-0.5 text-xs text-muted-foreground">
            Submitted on {submitted_at ? dateText(submitted_at, "MMMM d, yyyy") : "--"}
          </p>
        </div>
        <span className={cn("flex items-center gap-1.5 rounded-full px-2.5 py-1 text-xs font-semibold", ground, color)}>
          <Icon aria-hidden className="size-3.5" />
          {label}
        </span>
      </div>
      {verdicts[status] && (
        <div className={cn("flex gap-3 rounded-md p-3 text-xs leading-relaxed text-foreground", ground)}>
          <Icon aria-hidden className={cn("mt-0.5 size-4 shrink-0", color)} />
          <div className="flex min-w-0 flex-1 flex-col gap-2">
            <p>{verdicts[status]}</p>
            {status === "rejected" && (
              <>
                {admin_notes && (
                  <p className={boxed}>
                    <strong className="font-semibold">Reason:</strong> {admin_notes}
                  </p>
                )}
                <p>You can update your application details and resubmit for another review.</p>
              </>
            )}
            {status === "more_info" && admin_message && <p className={boxed}>"{admin_message}"</p>}
          </div>
        </div>
      )}
      {status === "rejected" && !isEditing && (
        <Button size="lg" className="self-start max-sm:h-11 max-sm:self-stretch" onClick={onEdit}>
          <PencilLine aria-hidden />
          Update & Resubmit Application
        </Button>
      )}
      {status === "approved" && (
        <Button asChild size="lg" className="self-start max-sm:h-11 max-sm:self-stretch">
          {/* Switches to the provider's view, since the follower's dashboard has the same address. */}
          <Link to="/dashboard" onClick={() => switchRole("provider")}>
            <LayoutDashboard aria-hidden />
            Go to Provider Dashboard
          </Link>
        </Button>
      )}
    </Card>
  );
}

/**
 * May stand below the component that uses it, since it is read when the component renders, after
 * the module has loaded. It keeps the line breaks staff typed and wraps long words.
 */
const boxed = "rounded-sm border bg-card px-3 py-2 wrap-anywhere whitespace-pre-line";
