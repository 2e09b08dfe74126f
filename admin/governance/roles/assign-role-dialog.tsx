/*
 * Asks which further role a user should get and assigns it. The picked role stays in the dialog
 * until it is confirmed, and only then goes to assignRole. The dialog has no closed state of its
 * own: it is open while mounted, and the parent removes it when onClose is called.
 */
import { Check } from "lucide-react";
import { useState } from "react";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import type { UserRole } from "~/core/session/roles";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { formFieldStyle } from "~/ui/field-style";
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from "~/ui/select";
import { Spinner } from "~/ui/spinner";
import { RoleName } from "../role-name";
import { roleLook, type UserWithRoles, userRoleCatalog } from "../user-roles";
import { assignRole } from "./assign-role";

interface AssignRoleDialogProps {
  /**
   * Its roles decide what is on offer: those already held are left out. Someone who holds every
   * role gets an empty list, and the button stays disabled.
   */
  user: UserWithRoles;
  /**
   * Called on cancelling, on dismissing the dialog and after a successful assignment. After a
   * failure it isn't called, so the choice stays there for another try.
   */
  onClose: () => void;
}

export function AssignRoleDialog({ user, onClose }: AssignRoleDialogProps) {
  // Undefined until something is picked, which keeps the button disabled. Each opening mounts the
  // dialog anew, so no earlier choice is left over.
  const [role, setRole] = useState<UserRole>();
  // The changes name the providers too, because assigning the provider role also adds a provider
  // record.
  const assign = useSingleMutation({
    mutationKey: ["user_roles", "assign"],
    // Gets the role as an argument, so the one stored is the one that was picked at the click.
    mutationFn: (chosen: UserRole) => assignRole(user, chosen),
    meta: { changes: ["user_roles", "providers"], done: "Role assigned successfully", failed: "Failed to assign role" },
  });
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-md">
        <DialogHeader>
          <DialogTitle>Assign Role</DialogTitle>
          <DialogDescription>
            Select a role to assign to {user.full_name || "this user"}. It comes on top of the roles that they hold.
          </DialogDescription>
        </DialogHeader>
        <div className="flex flex-col gap-2">
          <Select value={role ?? ""} onValueChange={(chosen) => setRole(chosen as UserRole)}>
            <SelectTrigger aria-label="Select role to assign" className={formFieldStyle}>
              <SelectValue placeholder="Select a role" />
            </SelectTrigger>
            <SelectContent>
              {userRoleCatalog
                .filter((one) => !user.roles.includes(one.role))
                .map((one) => (
                  <SelectItem key={one.role} value={one.role}>
                    <RoleName role={one.role} />
                  </SelectItem>
                ))}
            </SelectContent>
          </Select>
          <p className="min-h-4 text-xs text-muted-foreground">{role && roleLook(role).description}</p>
        </div>
        <DialogFooter>
          <Button variant="outline" onClick={onClose}>
            Cancel
          </Button>
          <Button
            disabled={!role || assign.isPending}
            onClick={() => role && assign.mutate(role, { onSuccess: onClose })}
          >
            {assign.isPending ? <Spinner className="size-3.5" /> : <Check aria-hidden />}
            Assign Role
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
