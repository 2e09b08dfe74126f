/*
 * Lets a signed-in user report a provider. The schema settles which fields the form has and what a
 * submitted value looks like. The form passes the parsed values to one mutation, which adds the
 * reporter and the target and inserts a row into `reports`. Cancel and the dialog's own requests
 * to close go through `change`, which refuses while the insert is under way; success closes the
 * dialog directly and then empties the form.
 */
import { useMutation } from "@tanstack/react-query";
import { z } from "zod";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { formOf } from "~/ui/form/form-of";
import type { ProviderRecord } from "../provider-record";

/**
 * The keys are what the row stores as `reason`, the values are what the user reads. The type, the
 * schema and the choices in the form are all derived from this object, so a new entry reaches them
 * together. Renaming a key changes what new rows contain.
 */
const reasons = {
  spam: "Spam or promotional abuse",
  misleading: "Misleading performance / fake results",
  scam: "Scam / fraudulent offers",
  harassment: "Harassment or abusive behavior",
  impersonation: "Impersonation",
  copyright: "Copyright / intellectual property",
  other: "Other",
};

export type ProviderReportReason = keyof typeof reasons;

const mostDetails = 1000;

/**
 * The steps run in this order: trim, check the length, turn empty into null. Three spaces
 * therefore become "" and are stored as null, and 1000 characters followed by a space still pass.
 */
const report = z.object({
  reason: z.enum(Object.keys(reasons) as ProviderReportReason[]),
  details: z
    .string()
    .trim()
    .max(mostDetails, `At most ${mostDetails} characters`)
    .transform((text) => text || null),
});

const { useForm, Form, ChoiceField, LongTextField, SubmitButton } = formOf(report);

interface ReportProviderDialogProps {
  provider: Pick<ProviderRecord, "id" | "name">;
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

/** What was filled in stays for the next opening until it is sent, so the dialog stays mounted while it is closed. */
export function ReportProviderDialog({ provider, open, onOpenChange }: ReportProviderDialogProps) {
  const userId = useAuth().user?.id;
  const form = useForm({ reason: "spam", details: "" });
  const send = useMutation({
    // The output type matters here: after the transform `details` is a string or null, while the
    // form's own field holds a string.
    mutationFn: async (values: z.output<typeof report>) => {
      // Thrown before anything is sent, so a missing user ends in the mutation's failure path and
      // no row lacks its reporter.
      if (!userId) throw new Error("Sign in to report a provider");
      const row = { reporter_id: userId, target_type: "provider", target_id: provider.id, ...values };
      await rowsOf(getBackendClient().from("reports").insert(row));
    },
    // Only a successful insert clears the form. After a failure the dialog stays open with the
    // text still in it, ready to be sent again.
    onSuccess: () => {
      // Calls the prop and not `change`: the mutation still counts as pending while this callback
      // runs, so `change` would ignore the request.
      onOpenChange(false);
      form.reset();
    },
    meta: {
      changes: ["reports"],
      done: "Thanks — our moderation team will review.",
      failed: "Failed to submit report",
    },
  });
  // Holds the dialog open until the insert has settled, so that its outcome arrives while the form
  // is still on screen.
  const change = (next: boolean) => {
    if (!send.isPending) onOpenChange(next);
  };

  return (
    <Dialog open={open} onOpenChange={change}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>Report {provider.name}</DialogTitle>
          <DialogDescription>
            Our moderation team reviews every report. False reports may result in account action.
          </DialogDescription>
        </DialogHeader>
        <Form form={form} onSubmit={(values) => send.mutate(values)} isBusy={send.isPending}>
          <ChoiceField name="reason" label="Reason" choices={reasons} />
          <LongTextField
            name="details"
            label={
              <>
                Details <span className="font-normal text-muted-foreground">(optional)</span>
              </>
            }
            placeholder="Anything specific we should look at? Links, timestamps, examples…"
            maxLength={mostDetails}
          />
          <DialogFooter>
            <Button type="button" variant="outline" size="lg" disabled={send.isPending} onClick={() => change(false)}>
              Cancel
            </Button>
            <SubmitButton variant="destructive" size="lg" busyLabel="Submitting…">
              Submit report
            </SubmitButton>
          </DialogFooter>
        </Form>
      </DialogContent>
    </Dialog>
  );
}
