/*
 * Tells somebody who has applied before how that application stands. Its status picks an entry
 * from a table of icons, colors and texts, and hasScreen asks the same table whether there is
 * anything to show. The wizard calls hasScreen first and renders the screen only if it holds. The
 * screen keeps no state: its buttons just call the handlers it is given.
 */
import { CircleAlert, CircleCheck, Clock, type LucideIcon } from "lucide-react";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { titleCase } from "~/ui/format/capitalized";
import { fullDay } from "~/ui/format/dates";
import { WizardHeader } from "./wizard-header";

/**
 * No part is optional, so the screen draws each of them without a fallback. The color holds two
 * classes, one for the round background and one for the icon, which takes the text color.
 */
interface StatusLook {
  icon: LucideIcon;
  color: string;
  title: string;
  description: string;
  detail: string;
}

/**
 * The keys are statuses as they arrive with the application. Since the type allows any string, the
 * compiler doesn't notice a status without an entry. Adding an entry has a second effect:
 * hasScreen becomes true for it, so the wizard shows this screen before the intro.
 */
const looks: Record<string, StatusLook> = {
  pending: {
    icon: Clock,
    color: "bg-primary/15 text-primary",
    title: "Application Under Review",
    description:
      "Your provider application is currently being reviewed by our team. We'll notify you once a decision is made.",
    detail: "This typically takes 24-48 hours.",
  },
  approved: {
    icon: CircleCheck,
    color: "bg-success/15 text-success",
    title: "Application Approved!",
    description:
      "Congratulations! Your provider application has been approved. You can now switch to Provider view to start publishing signals.",
    detail: "Switch to Provider mode from the role switcher.",
  },
  withdrawn: {
    icon: CircleAlert,
    color: "bg-muted text-muted-foreground",
    title: "You Are No Longer a Provider",
    description: "Our team approved your application, and has taken the provider role back since.",
    detail: "Please write to us if you have questions.",
  },
  more_info: {
    icon: CircleAlert,
    color: "bg-primary/15 text-primary",
    title: "Additional Information Requested",
    description:
      "Our team has requested more information about your application. Please check your application details.",
    detail: "Visit your application page to see what's needed.",
  },
  rejected: {
    icon: CircleAlert,
    color: "bg-destructive/15 text-destructive",
    title: "Application Not Approved",
    description:
      "Unfortunately, your previous application was not approved. You can review the details or submit a new application.",
    detail: "Check your application page for feedback from our team.",
  },
};

/** Whether an application with this status stands in the way of a new one. */
export const hasScreen = (status: string): boolean => Object.hasOwn(looks, status);

/**
 * Only a rejected application offers the button behind onApplyAgain. With any other status, such
 * as "pending", the person can view the application or go back.
 */
interface ExistingApplicationScreenProps {
  application: { status: string; created_at: string };
  onView: () => void;
  onApplyAgain: () => void;
  onGoBack: () => void;
}

/** For somebody who has applied before. */
export function ExistingApplicationScreen({
  application: { status, created_at },
  onView,
  onApplyAgain,
  onGoBack,
}: ExistingApplicationScreenProps) {
  // The cast relies on the caller having asked hasScreen. For a status without an entry, say
  // "draft", the lookup gives undefined and taking it apart throws.
  const { icon: Icon, color, title, description, detail } = looks[status] as StatusLook;
  return (
    <>
      <WizardHeader />
      <div className="m-auto flex w-full max-w-md flex-col items-center px-4 py-10 text-center">
        <span className={cn("flex size-16 items-center justify-center rounded-full", color)}>
          <Icon aria-hidden className="size-8" />
        </span>
        <h1 className="mt-6 text-2xl font-bold tracking-tight text-balance">{title}</h1>
        <p className="mt-3 text-sm leading-relaxed text-balance text-muted-foreground">{description}</p>
        <p className="mt-2 text-xs text-muted-foreground">{detail}</p>
        <section
          aria-labelledby="application-details"
          className="mt-6 w-full rounded-lg border bg-card px-4 py-3 text-left text-xs leading-relaxed"
        >
          <h2 id="application-details" className="mb-1 font-semibold">
            Application Details
          </h2>
          <p className="text-muted-foreground">Status: {titleCase(status)}</p>
          <p className="text-muted-foreground">Submitted: {fullDay(created_at)}</p>
        </section>
        <div className="mt-6 flex w-full flex-col gap-2">
          <Button size="xl" onClick={onView}>
            View My Application
          </Button>
          {status === "rejected" && (
            <Button size="xl" variant="outline" onClick={onApplyAgain}>
              Apply Again
            </Button>
          )}
          <Button size="xl" variant="ghost" onClick={onGoBack}>
            Go Back
          </Button>
        </div>
      </div>
    </>
  );
}
