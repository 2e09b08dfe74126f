/*
 * Checks the fallbacks in turn: full name, the address before its @, and "User" when both are
 * empty or nobody is there.
 */
import { expect, it } from "vitest";
import { displayName } from "./display-name";

it.each([
  [{ email: "nadia@vornacle.test", user_metadata: { full_name: "Nadia van Rehn" } }, "Nadia van Rehn"],
  [{ email: "nadia.rehn@vornacle.test", user_metadata: {} }, "nadia.rehn"],
  [{ email: "", user_metadata: { full_name: "" } }, "User"],
  [null, "User"],
])("%j is called %s", (user, name) => expect(displayName(user)).toBe(name));
