import type { UserRole } from "~/core/session/roles";
import type { UserWithRoles } from "../user-roles";

/** Takes what is now stored of a user. */
export type OnUserChange = (userId: string, changes: Partial<UserWithRoles>) => void;

const ranks: UserRole[] = ["admin", "moderator", "provider"];

/** Everybody is at least a follower. */
export const highestRole = (roles: UserRole[]): UserRole => ranks.find((role) => roles.includes(role)) ?? "follower";
