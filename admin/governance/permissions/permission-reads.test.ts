/*
 * Checks that highestRole finds the top role even when it stands last, and falls back to follower
 * otherwise.
 */
import { expect, it } from "vitest";
import type { UserRole } from "~/core/session/roles";
import { highestRole } from "./permission-reads";

it.each<[roles: UserRole[], highest: UserRole]>([
  [["follower", "provider"], "provider"],
  [["provider", "moderator", "admin"], "admin"],
  [["user"], "follower"],
  [[], "follower"],
])("%j counts as %s", (roles, highest) => expect(highestRole(roles)).toBe(highest));
