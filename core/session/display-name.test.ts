import { expect, it } from "vitest";
import { displayName, initials } from "./display-name";

it.each([
  [{ email: "nadia@vornacle.test", user_metadata: { full_name: "Nadia van Rehn" } }, "Nadia van Rehn", "NV"],
  [{ email: "nadia.rehn@vornacle.test", user_metadata: {} }, "nadia.rehn", "N"],
  [{ email: "", user_metadata: { full_name: "" } }, "User", "U"],
  [{ user_metadata: { full_name: "élodie  brandt" } }, "élodie  brandt", "ÉB"],
  [null, "User", "U"],
])("%j is called %s, %s", (user, name, letters) => {
  expect(displayName(user)).toBe(name);
  expect(initials(name)).toBe(letters);
});
