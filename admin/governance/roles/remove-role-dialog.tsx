/*
 * Asks for confirmation and then withdraws one role from one user. The parent keeps this component
 * mounted and opens it by passing a removal, or hides it by passing undefined.
 */
import { useMutation } from "@tanstack/react-query";
import type { UserRole } from "~/core/session/roles";
import { ConfirmDialog } from "~/ui/confirm-dialog";
import { roleLook, withdrawRole } from "../user-roles";

interface Removal {
  /**
   * Only the fields that are used here, so any object that has them will do.
   */
  user: { user_id: string; full_name: string | null };
  role: UserRole;
}

interface RemoveRoleDialogProps {
  removal: Removal | undefined;
  onClose: () => void;
}

/** Closes as soon as staff have confirmed. The list then shows what came of it. */
export function RemoveRoleDialog({ removal, onClose }: RemoveRoleDialogProps) {
  const remove = useMutation({
    mutationFn: ({ user, role }: Removal) => withdrawRole(user.user_id, role),
    meta: {
      changes: ["user_roles"],
      done: "Role removed successfully",
      failed: "Failed to remove role",
      reason: "below",
    },
  });
  // Must stay below the hook: the removal comes and goes while the component is mounted, and React
  // needs the same hooks on every render.
  if (!removal) return null;
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      title="Remove Role"
      text={
        <>
          Are you sure you want to remove the{" "}
          <strong className="text-foreground">{roleLook(removal.role).label}</strong> role from{" "}
          <strong className="text-foreground">{removal.user.full_name || "this user"}</strong>? They lose at once what
          it allows.
        </>
      }
      confirm="Remove Role"
      busy="Removing..."
      isBusy={false}
      onConfirm={() => {
        // Passes the removal along as the argument, so the running request keeps it after closing
        // has cleared the prop.
        remove.mutate(removal);
        onClose();
      }}
    />
  );
}
