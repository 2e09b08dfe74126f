/*
 * Checks which name the edit form starts with and how join dates read.
 */
import { expect, it } from "vitest";
import { joinDate, storedTexts } from "./profile-texts";

const user = { user_metadata: { full_name: "Nadia Rehn" } };

// Null gives way to the sign-up's name, but an empty string stays, as `??` passes over null and
// undefined alone.
it.each([
  ["no profile yet", undefined, "Nadia Rehn"],
  ["a profile without a name", { full_name: null }, "Nadia Rehn"],
  ["a name emptied on purpose", { full_name: "" }, ""],
])("with %s the form starts with the name %j", (_, profile, name) =>
  expect(storedTexts(profile, user)).toEqual({ full_name: name, bio: "", website_url: "" }),
);

it.each([
  ["2025-03-14T10:00:00Z", "March 2025"],
  [undefined, "Unknown"],
])("a user of %s joined %s", (created, text) => expect(joinDate(created)).toBe(text));
