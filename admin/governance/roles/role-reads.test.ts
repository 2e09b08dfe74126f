/*
 * Sets out what a search over four small users should find, by name or by role.
 */
import { expect, it } from "vitest";
import type { UserRole } from "~/core/session/roles";
import { roleCounts, usersFound } from "./role-reads";

const user = (full_name: string | null, ...roles: UserRole[]) => ({
  id: "",
  user_id: "",
  full_name,
  avatar_url: null,
  roles,
});

it("finds users by name or stored role, and hides whoever has neither", () => {
  const users = [
    user("Ana Providence", "follower"),
    user("Trader Joe", "provider", "admin"),
    user(null, "provider"),
    user(null),
  ];
  const found = (search: string) => usersFound(users, search).map(({ full_name }) => full_name);
  expect(found("")).toEqual(["Ana Providence", "Trader Joe", null]);
  // The first is expected for her name and the other two for their provider role, although the
  // search is in capitals.
  expect(found("PROVIDE")).toEqual(["Ana Providence", "Trader Joe", null]);
  expect(found("trader")).toEqual(["Trader Joe"]);
  expect(roleCounts(users)).toEqual({ admin: 1, moderator: 0, provider: 2, follower: 1, user: 0 });
});
