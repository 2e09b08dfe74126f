/*
 * Lets staff write to the applicant, keep notes and choose the next status. Both texts live in
 * this form's state until a button hands them to `onDecide` with the application and the new
 * status; storing them is the caller's work. The buttons depend on the current status, so nobody
 * can choose the one that an application already has.
 */
import { MessageCircleQuestion } from "lucide-react";
import { useState } from "react";
import { ApproveButton, RejectButton } from "~/admin/decision-buttons";
import { Button } from "~/ui/button";
import { LabelledText } from "~/ui/form/labelled-text";
import type { ProviderApplication } from "./application-reads";
import type { ApplicationDecision } from "./application-review";
import { applicationStatus } from "./application-status";

interface ApplicationDecisionFormProps {
  application: ProviderApplication;
  /**
   * Disables the buttons while a decision is under way, so that a second press can't send another.
   * The texts stay editable.
   */
  isBusy: boolean;
  onDecide: (decision: ApplicationDecision) => void;
}

/** Begins with the last message to the applicant. What is typed here is stored only with a decision. */
export function ApplicationDecisionForm({ application, isBusy, onDecide }: ApplicationDecisionFormProps) {
  // Taken once, when the form mounts. A later read of the application doesn't overwrite what is
  // being typed, and a different application needs a new mount to show its own texts.
  const [message, setMessage] = useState(application.admin_message ?? "");
  const [notes, setNotes] = useState(application.admin_notes ?? "");
  // A pending application can go all three ways, a rejected one can be approved or asked for more,
  // one in `more_info` approved or rejected, and an approved one only rejected. The message
  // travels with `more_info` alone, the notes with each decision.
  const status = applicationStatus(application.status);
  return (
    <div className="flex flex-col gap-4">
      <LabelledText
        label="Message to Applicant"
        rows={3}
        placeholder="Explain what documents or information the applicant needs to provide..."
        hint="This message will be shown to the applicant when you request more info."
        value={message}
        onChange={setMessage}
      />
      <LabelledText
        label="Admin Notes (Internal)"
        rows={3}
        placeholder="Add internal notes about this application..."
        hint="If you reject the application, the applicant reads these notes as the reason."
        value={notes}
        onChange={setNotes}
      />
      <div className="flex flex-col gap-2 sm:flex-row sm:justify-end">
        {status !== "rejected" && (
          <RejectButton
            className="max-sm:order-last"
            disabled={isBusy}
            onClick={() => onDecide({ application, status: "rejected", notes })}
          />
        )}
        {(status === "pending" || status === "rejected") && (
          <Button
            variant="outline"
            size="lg"
            className="max-sm:h-11"
            disabled={isBusy}
            onClick={() => onDecide({ application, status: "more_info", notes, message })}
          >
            <MessageCircleQuestion aria-hidden />
            Request More Info
          </Button>
        )}
        {status !== "approved" && (
          <ApproveButton
            className="max-sm:order-first"
            disabled={isBusy}
            onClick={() => onDecide({ application, status: "approved", notes })}
          />
        )}
      </div>
    </div>
  );
}
