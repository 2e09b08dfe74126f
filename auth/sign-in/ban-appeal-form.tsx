/*
 * Collects the text of an appeal and hands it to the parent, which does the sending and reports
 * progress through `isRunning`. Only the text itself is kept here.
 */
import { ArrowLeft } from "lucide-react";
import { useState } from "react";
import { Button } from "~/ui/button";
import { LabelledText } from "~/ui/form/labelled-text";
import { SubmitButton } from "../submit-button";

interface BanAppealFormProps {
  /** Names the day until which the ban lasts. */
  title: string;
  /**
   * Receives the text as typed, with spaces at either end still in it.
   */
  onSubmit: (reason: string) => void;
  onBack: () => void;
  isRunning: boolean;
}

/** Asks staff to lift a ban. It stands here because people who are banned can open no page for members. */
export function BanAppealForm({ title, onSubmit, onBack, isRunning }: BanAppealFormProps) {
  // Lost when the form leaves the screen, so going back to the login and returning starts with an
  // empty field.
  const [reason, setReason] = useState("");
  // `required` accepts a text of spaces alone, so the button also tests the trimmed text: "   "
  // becomes "" and keeps it disabled.
  return (
    <form
      method="post"
      onSubmit={(event) => {
        // Keeps the browser from posting the form itself and loading a new page, which would
        // discard the state of the card.
        event.preventDefault();
        onSubmit(reason);
      }}
      className="flex flex-col gap-4"
    >
      <div>
        <h2 tabIndex={-1} className="text-lg font-semibold tracking-tight outline-hidden">
          {title}
        </h2>
        <p className="mt-1 text-sm text-pretty text-muted-foreground">
          If you think that this is a mistake, tell our team why. The answer comes by email.
        </p>
      </div>
      <LabelledText
        label="Your appeal"
        name="appeal"
        required
        maxLength={2000}
        className="min-h-28"
        value={reason}
        onChange={setReason}
      />
      <SubmitButton isRunning={isRunning} runningLabel="Sending appeal..." disabled={reason.trim() === ""}>
        Send Appeal
      </SubmitButton>
      <Button variant="ghost" type="button" size="xl" className="h-11" onClick={onBack}>
        <ArrowLeft aria-hidden />
        Back to login
      </Button>
    </form>
  );
}
