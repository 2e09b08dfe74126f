/*
 * Describes the columns of the user table, each as a heading and a function that draws the cell
 * from one `ListedUser`. The cells keep no state; they only turn a row into text, badges or the
 * actions menu. `onBan` passes through the last column to that menu, which is why the columns are
 * built by a function.
 */
import { Ban, CircleCheck, Crown } from "lucide-react";
import { nameOf } from "~/admin/people-of";
import { Badge, type BadgeVariant } from "~/ui/badge";
import type { Column } from "~/ui/data-table";
import { fullDay } from "~/ui/format/dates";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { PersonLine } from "../person-line";
import { UserActions } from "./user-actions";
import type { ListedUser } from "./user-reads";

/**
 * The keys have to match the two words that the Status column derives from `is_banned`.
 */
const looks: StatusLooks = {
  active: ["Active", "success", CircleCheck],
  banned: ["Banned", "destructive", Ban],
};

/**
 * Partial, so a lookup may give undefined and the Roles column falls back to "muted", as it does
 * for "moderator".
 */
const roleVariants: Partial<Record<string, BadgeVariant>> = { admin: "destructive", provider: "success" };

export const userColumns = (onBan: (user: ListedUser) => void): Column<ListedUser>[] => [
  {
    head: "User",
    cell: (user) => (
      <PersonLine
        name={nameOf(user, "Unnamed")}
        initial={nameOf(user, "U")}
        picture={null}
        note={`@${user.username || "no-username"}`}
      />
    ),
  },
  {
    head: "Roles",
    cell: ({ roles }) => (
      <div className="flex flex-wrap gap-1">
        {roles.map((role) => (
          <Badge key={role} variant={roleVariants[role] ?? "muted"}>
            {role}
          </Badge>
        ))}
      </div>
    ),
  },
  { head: "Status", cell: (user) => <StatusBadge status={user.is_banned ? "banned" : "active"} looks={looks} /> },
  {
    head: "Subscription",
    // `is_premium` alone decides. A tier on a user without it isn't shown, and a premium user with
    // no tier reads "Premium".
    cell: (user) =>
      user.is_premium ? (
        <span className="flex items-center gap-1 font-medium text-warning">
          <Crown aria-hidden className="size-3.5" />
          {user.subscription_tier || "Premium"}
        </span>
      ) : (
        <span className="text-muted-foreground">Free</span>
      ),
  },
  {
    head: "Joined",
    cell: (user) => <span className="whitespace-nowrap text-muted-foreground">{fullDay(user.created_at)}</span>,
  },
  { head: "Actions", cell: (user) => <UserActions user={user} onBan={onBan} />, isEnd: true },
];
