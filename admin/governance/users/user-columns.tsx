import { Ban, CircleCheck, Crown } from "lucide-react";
import { nameOf } from "~/admin/people-of";
import { Badge, type BadgeVariant } from "~/ui/badge";
import type { Column } from "~/ui/data-table";
import { fullDay } from "~/ui/format/dates";
import { Portrait } from "~/ui/portrait";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { UserActions } from "./user-actions";
import type { ListedUser } from "./user-reads";

const looks: StatusLooks = {
  active: ["Active", "success", CircleCheck],
  banned: ["Banned", "destructive", Ban],
};

const roleVariants: Partial<Record<string, BadgeVariant>> = { admin: "destructive", provider: "success" };

export const userColumns = (onBan: (user: ListedUser) => void): Column<ListedUser>[] => [
  {
    head: "User",
    cell: (user) => (
      <div className="flex min-w-0 items-center gap-2.5">
        <Portrait name={(user.full_name || user.username || "U").slice(0, 1)} picture={null} className="size-8" />
        <div className="min-w-0">
          <p className="font-semibold text-foreground wrap-anywhere">{nameOf(user, "Unnamed")}</p>
          <p className="text-muted-foreground wrap-anywhere">@{user.username || "no-username"}</p>
        </div>
      </div>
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
