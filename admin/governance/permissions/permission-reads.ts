import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRows } from "~/core/backend/rows";
import type { UserRole } from "~/core/session/roles";
import { mentions } from "~/ui/mentions";
import { isInForce, type UserBan } from "../bans";
import { type UserWithRoles, usersWithRoles } from "../user-roles";

type Ban = Pick<UserBan, "reason" | "ban_type" | "expires_at">;

export type UserWithBan = UserWithRoles & {
  /** The one in force. */
  activeBan: Ban | null;
};

/** Takes what is now stored of a user. */
export type OnUserChange = (userId: string, changes: Partial<UserWithBan>) => void;

/** Everybody's roles and bans, by name. */
export const userPermissions = queryOptions({
  queryKey: ["admin-users-permissions"],
  meta: { shows: ["profiles", "user_roles", "user_bans"] },
  refetchOnMount: true,
  queryFn: async (): Promise<UserWithBan[]> => {
    const [users, bans] = await Promise.all([
      usersWithRoles(),
      allRows((from, to) =>
        getBackendClient()
          .from("user_bans")
          .select("user_id, reason, ban_type, expires_at")
          .eq("is_active", true)
          .order("created_at")
          .order("id")
          .range(from, to),
      ),
    ]);
    const inForce = new Map(bans.filter((ban) => isInForce(ban)).map((ban) => [ban.user_id, ban]));
    return users.map((user) => ({ ...user, activeBan: inForce.get(user.user_id) ?? null }));
  },
});

/** Only who has a name can be found. */
export const usersNamed = (users: UserWithBan[], search: string): UserWithBan[] =>
  users.filter(({ full_name }) => mentions(search, full_name));

const ranks: UserRole[] = ["admin", "moderator", "provider"];

/** Everybody is at least a follower. */
export const highestRole = (roles: UserRole[]): UserRole => ranks.find((role) => roles.includes(role)) ?? "follower";
