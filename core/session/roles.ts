export type UserRole = "follower" | "provider" | "admin" | "moderator" | "user";

/** The roles a user holds: everybody counts as a follower, whether or not a row says so. */
export const heldRoles = (rows: { role: string }[]): UserRole[] => {
  const roles = rows.map(({ role }) => role as UserRole);
  return roles.includes("follower") ? roles : [...roles, "follower"];
};

/** The role to start in: the device's last choice while it is still held, else the provider's workspace. */
export function startingRole(held: UserRole[], lastChosen: string | null): UserRole {
  const chosen = held.find((role) => role === lastChosen);
  return chosen ?? (held.includes("provider") ? "provider" : (held[0] ?? "follower"));
}
