import { expect, it } from "vitest";
import { userLook } from "./user-look";

it.each([
  ["Ana Maria Silva", "ana", "Ana Maria Silva", "AM", 290],
  ["", "ana", "ana", "A", 250],
  [null, null, "Anonymous User", "AU", 290],
  ["élodie  roux", null, "élodie  roux", "ÉR", 170],
])("shows %j with the handle %j as %s", (full_name, username, name, initials, hue) =>
  expect(userLook({ full_name, username })).toEqual({ name, initials, color: `hsl(${hue} 50% 40%)` }),
);
