/*
 * Shows one submission in four tabs and, unless it is approved, lets staff reject or approve it.
 * What is typed as notes and reason lives in state here and reaches the database only through
 * useKycReview, together with the submission as it was shown. A decision that succeeds closes the
 * dialog. One that fails leaves it open with the typed text in place, so it can be sent again.
 */
import { useState } from "react";
import { ApproveButton, RejectButton } from "~/admin/decision-buttons";
import { Detail } from "~/admin/detail";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { LabelledText } from "~/ui/form/labelled-text";
import { calendarDay, dateText, fullDay, longDate } from "~/ui/format/dates";
import { StatusBadge } from "~/ui/status-badge";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { KycDocumentsPanel } from "./kyc-documents-panel";
import type { KycSubmission } from "./kyc-reads";
import { useKycReview } from "./kyc-review";
import { KycRisk } from "./kyc-risk";
import { kycLooks } from "./kyc-status";
import { KycTimeline } from "./kyc-timeline";

interface KycReviewDialogProps {
  submission: KycSubmission;
  /**
   * The dialog is mounted open and has no closed state of its own, so the parent must stop
   * rendering it when this is called. It runs when staff dismiss the dialog and after a successful
   * decision.
   */
  onClose: () => void;
}

/** Shows an identity check and decides about it. An approved one stays approved. */
export function KycReviewDialog({ submission, onClose }: KycReviewDialogProps) {
  // The stored notes are only the starting value. A submission that changes under a mounted dialog
  // doesn't reach this field, so the parent has to mount the dialog anew, as the review page does
  // with its key.
  const [notes, setNotes] = useState(submission.admin_notes ?? "");
  // A check that was rejected before starts with its old reason, so it can be rejected again
  // without retyping. Rejecting needs more than spaces here. Approving leaves the reason out, and
  // reviewKyc then stores null in its place.
  const [reason, setReason] = useState(submission.rejection_reason ?? "");
  // While one decision is on its way both buttons are off, so that approving can't overtake a
  // rejection of the same check.
  const { isPending, mutate } = useKycReview();
  // Only an approval is final: a rejected check can still be approved or rejected again. When this
  // is true the notes can be read but not changed, and the reason field and both buttons are gone.
  const isFinal = submission.status === "approved";
  // The time of the last review is shown whenever it is set, whatever the status, so a pending
  // check can have one too.
  const { full_name, date_of_birth, address, country, reviewed_at } = submission;
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-2xl">
        <DialogHeader>
          <DialogTitle>KYC Verification Review</DialogTitle>
          <DialogDescription className="sr-only">Review and manage KYC submission details</DialogDescription>
          <p className="flex flex-wrap items-center gap-2 text-xs text-muted-foreground max-sm:justify-center">
            <StatusBadge status={submission.status} looks={kycLooks} />
            Submitted {fullDay(submission.created_at)}
          </p>
        </DialogHeader>
        <Tabs defaultValue="details" className="min-h-100 min-w-0">
          <TabsList>
            <TabsTrigger value="details">Details</TabsTrigger>
            <TabsTrigger value="documents">Documents</TabsTrigger>
            <TabsTrigger value="risk">Risk</TabsTrigger>
            <TabsTrigger value="timeline">Timeline</TabsTrigger>
          </TabsList>
          <TabsContent value="details" className="mt-4 flex flex-col gap-4">
            <dl className="grid gap-4 sm:grid-cols-2">
              <Detail name="Full Name">{full_name}</Detail>
              <Detail name="Date of Birth">
                {date_of_birth ? fullDay(calendarDay(date_of_birth)) : "Not provided"}
              </Detail>
              <Detail name="Address">
                {address || "Not provided"}
                {country && <span className="block text-muted-foreground">{country}</span>}
              </Detail>
            </dl>
            <LabelledText
              label="Admin Notes (Internal)"
              rows={3}
              placeholder={isFinal ? "No notes" : "Add internal notes about this verification..."}
              readOnly={isFinal}
              value={notes}
              onChange={setNotes}
            />
            {!isFinal && (
              <LabelledText
                label="Rejection Reason (Visible to User)"
                rows={3}
                placeholder="Explain why the verification was rejected..."
                value={reason}
                onChange={setReason}
              />
            )}
            {reviewed_at && (
              <p className="text-xs text-muted-foreground">
                Last reviewed on {longDate(reviewed_at)} • {dateText(reviewed_at, "h:mm a")}
              </p>
            )}
          </TabsContent>
          <TabsContent value="documents" className="mt-4">
            <KycDocumentsPanel
              idDocument={{ path: submission.id_document_url, type: submission.id_document_type }}
              proofOfAddress={{ path: submission.proof_of_address_url, type: submission.proof_of_address_type }}
            />
          </TabsContent>
          <TabsContent value="risk" className="mt-4">
            <KycRisk submission={submission} />
          </TabsContent>
          <TabsContent value="timeline" className="mt-4">
            <KycTimeline submission={submission} />
          </TabsContent>
        </Tabs>
        {!isFinal && (
          <DialogFooter>
            <RejectButton
              disabled={isPending || reason.trim() === ""}
              title={reason.trim() === "" ? "Write the reason first" : undefined}
              onClick={() =>
                mutate(
                  { submission, status: "rejected", rejectionReason: reason, adminNotes: notes },
                  { onSuccess: onClose },
                )
              }
            />
            <ApproveButton
              disabled={isPending}
              onClick={() => mutate({ submission, status: "approved", adminNotes: notes }, { onSuccess: onClose })}
            />
          </DialogFooter>
        )}
      </DialogContent>
    </Dialog>
  );
}
