/*
 * Checks what comes back for the user "nadia" from different stored texts: her own state without
 * the user id, empty values for choices not made yet, and null where the text can't be used.
 */
import { expect, it } from "vitest";
import { restoredState } from "./saved-state";

const saved = {
  userId: "nadia",
  currentStep: "features",
  selectedRole: "follower",
  selectedInterests: ["crypto", "forex"],
  selectedRisk: "moderate",
  pushGranted: false,
};
const { userId, ...state } = saved;

// The last row stores null as the text "null", which parses without an error, so it takes another
// way to its result than the broken text below.
it.each([
  ["the user's own", saved, state],
  ["another user's", { ...saved, userId: "omar" }, null],
  ["an unknown step", { ...saved, currentStep: "payment" }, null],
  [
    "nothing chosen yet",
    { userId, currentStep: "role" },
    {
      currentStep: "role",
      selectedRole: null,
      selectedInterests: [],
      selectedRisk: null,
      pushGranted: null,
    },
  ],
  ["not a state", null, null],
])("restores %s", (_, stored, expected) => expect(restoredState(JSON.stringify(stored), "nadia")).toEqual(expected));

it("ignores a broken text", () => expect(restoredState("{", "nadia")).toBeNull());
