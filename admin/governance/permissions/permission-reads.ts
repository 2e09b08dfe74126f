import type { UserRole } from "~/core/session/roles";
import type { UserWithRoles } from "../user-roles";

/** Called with the values of a user that have just been stored. */
export type OnUserChange = (userId: string, changes: Partial<UserWithRoles>) => void;

const ranks: UserRole[] = ["admin", "moderator", "provider"];

/** Somebody without any of these roles is a follower. */
export const highestRole = (roles: UserRole[]): UserRole => ranks.find((role) => roles.includes(role)) ?? "follower";
