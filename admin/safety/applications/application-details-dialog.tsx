/*
 * Puts one application's details, account figures, timeline and decision form into the tabs of a
 * dialog. The application comes from the caller, and the tabs get it, or parts of it, as props. A
 * decision runs from the form into `mutate` of `useApplicationReview`, whose `isPending` goes back
 * to the form as `isBusy`. Success calls `onClose`, the same callback as closing by hand.
 */
import { Badge, type BadgeVariant } from "~/ui/badge";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import { titleCase } from "~/ui/format/capitalized";
import { StatusBadge } from "~/ui/status-badge";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { ApplicationDecisionForm } from "./application-decision";
import { ApplicationDetails } from "./application-details";
import type { ProviderApplication } from "./application-reads";
import { useApplicationReview } from "./application-review";
import { applicationLooksInFull, applicationStatus } from "./application-status";
import { ApplicationTimeline } from "./application-timeline";
import { MyfxbookMetricsPanel } from "./myfxbook-metrics-panel";

/**
 * `Partial` makes the type of a lookup include undefined, so the compiler insists on the fallback:
 * a tier that isn't listed here gets the `muted` badge.
 */
const tierVariants: Partial<Record<string, BadgeVariant>> = { gold: "premium", rejected: "high" };

interface ApplicationDetailsDialogProps {
  application: ProviderApplication;
  /**
   * Must take this component out of the caller's tree. `open` is fixed to true below, so the
   * dialog stays on the screen for as long as the component is mounted.
   */
  onClose: () => void;
}

/**
 * Shows an application and decides about it. The dialog closes once that has worked; otherwise it keeps what was typed.
 */
export function ApplicationDetailsDialog({ application, onClose }: ApplicationDetailsDialogProps) {
  // The hook works on a list of decisions, hence the array around the form's single one. It is
  // called here and not in the form, because the dialog is what has to close after a success.
  const { isPending, mutate } = useApplicationReview();
  // Without a tier there is no badge. Otherwise the word "tier" is added before the capitals are
  // set, so `gold` goes into `titleCase` as "gold tier".
  const tier = application.verification_tier;
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-2xl">
        <DialogHeader>
          <DialogTitle>Application Details</DialogTitle>
          <DialogDescription className="sr-only">Review and manage provider application details</DialogDescription>
          <div className="flex flex-wrap gap-1.5 max-sm:justify-center">
            {tier && <Badge variant={tierVariants[tier] ?? "muted"}>{titleCase(`${tier} tier`)}</Badge>}
            <StatusBadge status={applicationStatus(application.status)} looks={applicationLooksInFull} />
          </div>
        </DialogHeader>
        <Tabs defaultValue="details" className="min-h-100 min-w-0">
          <TabsList>
            <TabsTrigger value="details">Details</TabsTrigger>
            <TabsTrigger value="myfxbook">MyFXBook</TabsTrigger>
            <TabsTrigger value="timeline">Timeline</TabsTrigger>
            <TabsTrigger value="actions">Actions</TabsTrigger>
          </TabsList>
          <TabsContent value="details" className="mt-4">
            <ApplicationDetails application={application} />
          </TabsContent>
          <TabsContent value="myfxbook" className="mt-4">
            <MyfxbookMetricsPanel
              url={application.myfxbook_url}
              verified={application.myfxbook_verified}
              metrics={application.myfxbook_metrics}
            />
          </TabsContent>
          <TabsContent value="timeline" className="mt-4">
            <ApplicationTimeline applicationId={application.id} />
          </TabsContent>
          {/* Hidden, not removed, so that what was typed is still there after a look at another tab. */}
          <TabsContent value="actions" forceMount className="mt-4 data-[state=inactive]:hidden">
            <ApplicationDecisionForm
              application={application}
              isBusy={isPending}
              onDecide={(decision) => mutate([decision], { onSuccess: onClose })}
            />
          </TabsContent>
        </Tabs>
      </DialogContent>
    </Dialog>
  );
}
