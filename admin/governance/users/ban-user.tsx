import { useState } from "react";
import { nameOf } from "~/admin/people-of";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { BanDialog } from "../ban-dialog";
import { banUser, endText } from "../bans";
import type { ListedUser } from "./user-reads";

/** A ban without an end: it holds until somebody lifts it. */
export function BanUser({ user, onClose }: { user: ListedUser; onClose: () => void }) {
  const [reason, setReason] = useState("");
  const ban = useSingleMutation({
    mutationKey: ["user_bans", user.user_id],
    mutationFn: () => banUser(user.user_id, reason),
    meta: { changes: ["user_bans"], done: "User banned", failed: "Failed to ban user" },
  });
  return (
    <BanDialog
      title={`Ban ${nameOf(user, "User")}`}
      text={`This will prevent the user from accessing the platform. ${endText(null)}`}
      placeholder="Reason for ban..."
      closeLabel="Close ban dialog"
      reason={reason}
      onReason={setReason}
      isBusy={ban.isPending}
      onBan={() => ban.mutate(undefined, { onSuccess: onClose })}
      onClose={onClose}
      // A slip of the finger mustn't close the dialog and lose the typed reason.
      onEscapeKeyDown={(event) => event.preventDefault()}
      onInteractOutside={(event) => event.preventDefault()}
    />
  );
}
