import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, missingRight, oneOrNone, rowsOf } from "~/core/backend/rows";
import { groupedBy } from "~/core/grouped-by";
import type { UserRole } from "~/core/session/roles";

interface RoleLook {
  role: UserRole;
  label: string;
  description: string;
  /** Of its text. */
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
    description: "Manages user-generated content",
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

export type UserWithRoles = Pick<Tables<"profiles">, "id" | "user_id" | "full_name" | "avatar_url"> & {
  roles: UserRole[];
};

/** Everybody, by name. */
export async function usersWithRoles(): Promise<UserWithRoles[]> {
  const client = getBackendClient();
  const [people, rows] = await Promise.all([
    allRows((from, to) =>
      client
        .from("profiles")
        .select("id, user_id, full_name, avatar_url")
        .order("full_name")
        .order("id")
        .range(from, to),
    ),
    allRows((from, to) => client.from("user_roles").select("*").order("user_id").order("role").range(from, to)),
  ]);
  const roles = rolesByUser(rows);
  return people.map((person) => ({ ...person, roles: roles.get(person.user_id) ?? [] }));
}

export async function grantRole(userId: string, role: UserRole): Promise<void> {
  const { error } = await getBackendClient().from("user_roles").insert({ user_id: userId, role });
  if (error?.code === "23505") throw new Error("User already has this role");
  await rowsOf(Promise.resolve({ data: null, error }));
}

export async function withdrawRole(userId: string, role: UserRole): Promise<void> {
  const rows = () => getBackendClient().from("user_roles");
  const withdrawn = await oneOrNone(rows().delete().eq("user_id", userId).eq("role", role).select().maybeSingle());
  if (withdrawn) return;
  const held = await oneOrNone(rows().select("role").eq("user_id", userId).eq("role", role).maybeSingle());
  throw new Error(held ? missingRight : "Somebody else has already removed this role.");
}
