/*
 * Asks staff to confirm the verdict on an appeal, with an optional response and, for an approval,
 * a choice to restore the content. Confirming runs decideAppeal. Only when that succeeds are the
 * result announced, the decision logged and the dialog closed, so after a failure it stays open
 * with what was typed.
 */
import { useId, useState } from "react";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { Checkbox } from "~/ui/checkbox";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { Label } from "~/ui/label";
import { type AppealDecision, decideAppeal, logDecision } from "./content-appeals";

/**
 * Spread into the dialog as its props. The keys are the two verdicts.
 */
const words = {
  approved: { title: "Approve Appeal", confirm: "Approve Appeal", busy: "Approving...", tone: "plain" },
  rejected: { title: "Reject Appeal", confirm: "Reject Appeal", busy: "Rejecting...", tone: "danger" },
} as const;

interface AppealDecisionDialogProps {
  decision: AppealDecision;
  onClose: () => void;
}

export function AppealDecisionDialog({ decision, onClose }: AppealDecisionDialogProps) {
  const { appeal, status } = decision;
  const isApproval = status === "approved";
  // Starts ticked for an approval. A rejection starts with false and shows no checkbox, so it
  // can't ask for a restore.
  const [restoresContent, setRestores] = useState(isApproval);
  const box = useId();
  // The key holds the appeal's id, so decisions on different appeals are told apart.
  const review = useSingleMutation({
    mutationKey: ["content_appeals", appeal.id],
    mutationFn: (response: string) => decideAppeal(decision, { response, restoresContent }),
    onSuccess: (otherFlag, response) => {
      // Restoring may not be enough if the content has another flag, so staff are told of it:
      // "Appeal approved. Another flag still holds: spam". Without one, filter drops the empty
      // part and only the first sentence is left.
      const stays = otherFlag && `Another flag still holds: ${otherFlag.reason ?? "no reason was given"}`;
      say("success", [`Appeal ${status}`, stays].filter(Boolean).join(". "));
      // Not awaited, so the dialog doesn't wait for the log.
      void logDecision(decision, { response, restoresContent });
    },
    meta: { changes: ["content_appeals"], failed: "Failed to review appeal" },
  });
  // The dialog is open for as long as it is mounted, so a change of its open state can only mean
  // closing.
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      {...words[status]}
      text={
        <span className="mt-2 block rounded-md bg-secondary/50 p-3 text-left wrap-anywhere whitespace-pre-line text-foreground">
          <span className="mb-1 block font-medium text-muted-foreground">User's appeal:</span>
          {appeal.reason}
        </span>
      }
      note={{ label: "Response to user (optional)", placeholder: "Add a note explaining your decision..." }}
      isBusy={review.isPending}
      onConfirm={(response) => review.mutate(response, { onSuccess: onClose })}
    >
      {isApproval && (
        <div className="flex items-center gap-2.5">
          <Checkbox id={box} checked={restoresContent} onCheckedChange={setRestores} />
          <Label htmlFor={box}>Restore original content</Label>
        </div>
      )}
    </ConfirmDialog>
  );
}
