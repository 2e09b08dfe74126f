import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { containing, rowsOf } from "~/core/backend/rows";
import { unlessDone } from "~/core/backend/stored-once";
import { groupedBy } from "~/core/grouped-by";
import type { PagedList } from "~/core/query/use-pages";
import type { UserRole } from "~/core/session/roles";

interface RoleLook {
  role: UserRole;
  label: string;
  description: string;
  /** The colour of its text. */
  color: string;
  dot: string;
}

/** What a user can be on the platform, in the order in which the console lists it. */
export const userRoleCatalog: readonly RoleLook[] = [
  {
    role: "admin",
    label: "Admin",
    description: "Full access to all features",
    color: "text-destructive",
    dot: "bg-destructive",
  },
  {
    role: "moderator",
    label: "Moderator",
    description: "Manages user-generated content, once granted it in Staff Management",
    color: "text-accent",
    dot: "text-accent bg-current",
  },
  {
    role: "provider",
    label: "Provider Mode",
    description: "Shares market analysis",
    color: "text-primary",
    dot: "bg-primary",
  },
  {
    role: "follower",
    label: "Trader Mode",
    description: "Tracks signal providers",
    color: "text-muted-foreground",
    dot: "bg-muted-foreground",
  },
  {
    role: "user",
    label: "User",
    description: "Default user role",
    color: "text-muted-foreground",
    dot: "bg-muted-foreground",
  },
];

export const roleLook = (role: UserRole): RoleLook => userRoleCatalog.find((one) => one.role === role) as RoleLook;

/** The roles of each user, by their identifier. */
export const rolesByUser = (rows: { user_id: string; role: string }[]): Map<string, UserRole[]> =>
  new Map(
    [...groupedBy(rows, ({ user_id }) => user_id)].map(([id, own]) => [id, own.map(({ role }) => role as UserRole)]),
  );

type Ban = Pick<Tables<"user_bans">, "reason" | "ban_type" | "expires_at">;

export type UserWithRoles = Pick<Tables<"profiles">, "id" | "user_id" | "full_name" | "avatar_url"> & {
  roles: UserRole[];
  /** The ban that is in force. */
  activeBan: Ban | null;
};

/** People by name or, with `byRole`, also by role. Somebody without a name and a role isn't listed. */
export const usersWithRoles = (search: string, byRole: boolean): PagedList<UserWithRoles> => ({
  queryKey: ["admin-users-roles", byRole, search],
  shows: ["profiles", "user_roles", "user_bans"],
  read: async (page, size) => {
    const found = await rowsOf(
      getBackendClient().rpc("people_with_roles", {
        _pattern: containing(search),
        _by_role: byRole,
        _from: (page - 1) * size,
        _most: size,
      }),
    );
    const rows = found.map(({ roles, ban, total, ...person }) => ({
      ...person,
      roles: roles as UserRole[],
      activeBan: ban as Ban | null,
    }));
    return { rows, total: found[0]?.total ?? 0 };
  },
});

/**
 * Replaces the roles that somebody saw by those that they want. Roles that colleagues have given meanwhile stay.
 * Returns all roles that are held then.
 */
export function changeRoles(userId: string, shown: UserRole[], wanted: UserRole[]): Promise<UserRole[]> {
  const client = getBackendClient();
  const change = client.rpc("change_role", { _user_id: userId, _shown: shown, _wanted: wanted });
  return unlessDone(rowsOf(change) as Promise<UserRole[]>, async () => {
    const rows = await rowsOf(client.from("user_roles").select("*").eq("user_id", userId));
    const held = rows.map(({ role }) => role as UserRole);
    const isOver = (role: UserRole) => shown.includes(role) && !wanted.includes(role);
    return wanted.every((role) => held.includes(role)) && !held.some(isOver) ? held : null;
  });
}

export const grantRole = (userId: string, role: UserRole) => changeRoles(userId, [], [role]);
export const withdrawRole = (userId: string, role: UserRole) => changeRoles(userId, [role], []);
