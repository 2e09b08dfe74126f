/*
 * Asks for confirmation and then flips a member's `is_active`, closing once that has succeeded.
 */
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { type StaffMember, switchStaffMember } from "./staff-members";

/** Asks before a member loses all access, or gets it back. */
export function StaffActivationDialog({ staff, onClose }: { staff: StaffMember; onClose: () => void }) {
  // `||` rather than `??`, so an empty name also gives way to the general wording.
  const name = staff.profile?.full_name || "This person";
  // One choice picks all four texts, so the question, the button and the closing message can't
  // disagree about the direction.
  const [action, busy, done, text] = staff.is_active
    ? [
        "Deactivate",
        "Deactivating...",
        "Staff deactivated",
        `${name} will lose all admin access immediately. Their staff record and permissions are preserved — you can reactivate later.`,
      ]
    : [
        "Reactivate",
        "Reactivating...",
        "Staff reactivated",
        `${name} will regain their previously assigned admin access.`,
      ];
  const change = useSingleMutation({
    mutationKey: ["staff_members", staff.id],
    // Passes on the member as the dialog got it. One shown as active is sent as true with false as
    // the wanted value, so the change matches the text that was confirmed.
    mutationFn: () => switchStaffMember(staff),
    meta: { changes: ["staff_members"], done, failed: "Update failed", reason: "after" },
  });
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      title={`${action} staff member?`}
      text={text}
      tone={staff.is_active ? "danger" : "plain"}
      confirm={action}
      busy={busy}
      isBusy={change.isPending}
      onConfirm={() => change.mutate(undefined, { onSuccess: onClose })}
    />
  );
}
