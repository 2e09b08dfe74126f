/*
 * Asks the admin to confirm a decision on an appeal, with an optional response, and then carries
 * it out. Confirming runs `decideAppeal`; on success a message is shown, the decision is logged
 * and the dialog is closed. After a failure `onClose` isn't called, so the admin can try again
 * with the dialog still open.
 */
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { type Decision, decideAppeal, logDecision } from "./ban-appeals";

/**
 * Indexed by the status of the decision, so both entries need the same fields. `as const` keeps
 * the tones as the exact words instead of widening them to string.
 */
const words = {
  approved: {
    title: "Approve Appeal",
    text: (name: string) => `Approving this appeal will unban ${name}.`,
    confirm: "Approve & Unban",
    busy: "Approving...",
    tone: "plain",
    done: "Appeal approved and user unbanned",
  },
  rejected: {
    title: "Reject Appeal",
    text: (name: string) => `Rejecting this appeal will keep ${name} banned.`,
    confirm: "Reject Appeal",
    busy: "Rejecting...",
    tone: "danger",
    done: "Appeal rejected",
  },
} as const;

interface AppealDecisionProps {
  decision: Decision;
  onClose: () => void;
}

export function AppealDecision({ decision, onClose }: AppealDecisionProps) {
  // `text` and `done` are taken out because they need handling here; the rest is spread into the
  // dialog as props, and so would be any field added to `words`.
  const { text, done, ...said } = words[decision.status];
  const decide = useSingleMutation({
    mutationKey: ["ban_appeals", decision.appeal.id],
    mutationFn: (response: string) => decideAppeal(decision, response),
    // `otherBan` can only be set after an approval, and then the message must not claim that the
    // user is unbanned. The log entry isn't awaited, so closing doesn't wait for it.
    onSuccess: (otherBan, response) => {
      say("success", otherBan ? `Appeal approved. Another ban still holds: ${otherBan.reason}` : done);
      void logDecision(decision, response, otherBan);
    },
    meta: { changes: ["ban_appeals"], failed: "Failed to process appeal", reason: "below" },
  });
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      {...said}
      text={text(decision.appeal.profile?.full_name || "this user")}
      note={{
        label: "Response (Optional)",
        placeholder: "Add a note explaining your decision...",
        hint: "This message will be visible to the user.",
      }}
      isBusy={decide.isPending}
      onConfirm={(response) => decide.mutate(response, { onSuccess: onClose })}
    />
  );
}
