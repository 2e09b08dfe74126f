/*
 * Draws the menu for one listed user, with items to ban or unban and to give or take a few roles.
 * Unbanning and role changes run from here as mutations, while a ban is handed to the parent
 * through `onBan`. Which items appear, and what they do, depends only on the `user` passed in, so
 * they change once the parent passes newer data.
 */
import { useMutation } from "@tanstack/react-query";
import { Ban, EllipsisVertical, ShieldCheck, UserMinus, UserPlus } from "lucide-react";
import { nameOf } from "~/admin/people-of";
import { say } from "~/core/say";
import type { UserRole } from "~/core/session/roles";
import { Button } from "~/ui/button";
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from "~/ui/dropdown-menu";
import { liftBans } from "../bans";
import { grantRole, withdrawRole } from "../user-roles";
import type { ListedUser } from "./user-reads";

interface UserActionsProps {
  user: ListedUser;
  onBan: (user: ListedUser) => void;
}

/**
 * Goes to the mutation as its variables, so that the call and the message after it work from the
 * same `isHeld`.
 */
interface RoleChange {
  role: UserRole;
  isHeld: boolean;
}

/**
 * The first value is compared with the user's roles and sent, the second is only the label. A role
 * that isn't in this list can't be changed from this menu.
 */
const quickRoles: [role: UserRole, name: string][] = [
  ["provider", "Provider"],
  ["moderator", "Moderator"],
];

/** What staff can do about a user at once, without being asked. Only a ban needs a reason. */
export function UserActions({ user, onBan }: UserActionsProps) {
  const unban = useMutation({
    // Takes the user's id and not that of a ban, so the row needn't know which bans there are.
    mutationFn: () => liftBans(user.user_id),
    meta: { changes: ["user_bans"], done: "User unbanned", failed: "Failed to unban user" },
  });
  const changeRole = useMutation({
    // `isHeld` picks the function, and both take the same arguments: a held "moderator" is
    // withdrawn, a missing one granted.
    mutationFn: ({ role, isHeld }: RoleChange) => (isHeld ? withdrawRole : grantRole)(user.user_id, role),
    // The text depends on the variables, so it is said here and the meta has no fixed `done`.
    // Granting "provider" says: Role "provider" added.
    onSuccess: (_, { role, isHeld }) => say("success", `Role "${role}" ${isHeld ? "removed" : "added"}`),
    meta: { changes: ["user_roles"], failed: "Failed to change role" },
  });
  return (
    // With `modal={false}`, a press on another row's button closes this menu and opens that one.
    <DropdownMenu modal={false}>
      <DropdownMenuTrigger asChild>
        <Button
          variant="ghost"
          size="icon"
          title="User actions"
          aria-label={`User actions: ${nameOf(user, "Unnamed")}`}
        >
          <EllipsisVertical aria-hidden />
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        {user.is_banned ? (
          <DropdownMenuItem onSelect={() => unban.mutate()}>
            <ShieldCheck aria-hidden />
            Unban User
          </DropdownMenuItem>
        ) : (
          <DropdownMenuItem onSelect={() => onBan(user)}>
            <Ban aria-hidden />
            Ban User
          </DropdownMenuItem>
        )}
        <DropdownMenuSeparator />
        {quickRoles.map(([role, name]) => {
          // Worked out for each role by itself, so a user can be a provider and a moderator at
          // once.
          const isHeld = user.roles.includes(role);
          const Icon = isHeld ? UserMinus : UserPlus;
          return (
            <DropdownMenuItem key={role} onSelect={() => changeRole.mutate({ role, isHeld })}>
              <Icon aria-hidden />
              {isHeld ? "Remove" : "Add"} {name} Role
            </DropdownMenuItem>
          );
        })}
      </DropdownMenuContent>
    </DropdownMenu>
  );
}
