/*
 * Runs both role functions in sequence: rows become held roles, and these with the stored choice
 * give the starting role.
 */
import { expect, it } from "vitest";
import { heldRoles, startingRole } from "./roles";

// Admin and provider without a choice start as provider, although admin is first. A stored
// provider that isn't held is ignored.
it.each([
  { rows: [], stored: null, held: ["follower"], starts: "follower" },
  { rows: ["provider"], stored: null, held: ["provider", "follower"], starts: "provider" },
  { rows: ["provider"], stored: "follower", held: ["provider", "follower"], starts: "follower" },
  { rows: ["admin", "follower"], stored: null, held: ["admin", "follower"], starts: "admin" },
  { rows: ["admin", "provider"], stored: null, held: ["admin", "provider", "follower"], starts: "provider" },
  { rows: ["follower"], stored: "provider", held: ["follower"], starts: "follower" },
])("rows $rows with $stored stored start as $starts", ({ rows, stored, held, starts }) => {
  const roles = heldRoles(rows.map((role) => ({ role })));
  expect(roles).toEqual(held);
  expect(startingRole(roles, stored)).toBe(starts);
});
