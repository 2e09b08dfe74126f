/*
 * Runs the wizard's rules as tables. Each row is a change laid over the first state, so it names
 * only the fields that matter for its case and leaves the others null or empty.
 */
import { expect, it } from "vitest";
import { canContinue, destination, firstState, mainLabel, type OnboardingState, previousStep } from "./steps";

// Both of the first two rows start at "features": the follower goes back one place to
// "risk-preference", the provider two places to "interests". "welcome" has nothing before it and
// leads to itself.
it.each<[Partial<OnboardingState>, OnboardingState["currentStep"]]>([
  [{ currentStep: "features", selectedRole: "provider" }, "interests"],
  [{ currentStep: "features", selectedRole: "follower" }, "risk-preference"],
  [{ currentStep: "notifications", selectedRole: "provider" }, "features"],
  [{ currentStep: "welcome" }, "welcome"],
])("from %j the way back leads to %s", (state, expected) =>
  expect(previousStep({ ...firstState, ...state })).toBe(expected),
);

// The last row passes without a chosen risk, because a provider isn't held up by that question.
it.each<[Partial<OnboardingState>, boolean]>([
  [{ currentStep: "welcome" }, true],
  [{ currentStep: "role" }, false],
  [{ currentStep: "role", selectedRole: "follower" }, true],
  [{ currentStep: "interests", selectedRole: "follower" }, false],
  [{ currentStep: "interests", selectedInterests: ["forex"] }, true],
  [{ currentStep: "risk-preference", selectedRole: "follower" }, false],
  [{ currentStep: "risk-preference", selectedRole: "follower", selectedRisk: "moderate" }, true],
  [{ currentStep: "risk-preference", selectedRole: "provider" }, true],
])("with %j one can go on: %s", (state, expected) => expect(canContinue({ ...firstState, ...state })).toBe(expected));

// Label and destination come from two separate functions, so each row checks them together. A kept
// path of "/journal" changes both for a follower, but a provider ends at "/become-a-provider"
// regardless.
it.each<[string, Partial<OnboardingState>, string | null, string]>([
  ["Go to dashboard", { currentStep: "success", selectedRole: "follower" }, null, "/dashboard"],
  ["Continue", { currentStep: "success", selectedRole: "follower" }, "/journal", "/journal"],
  ["Set up provider profile", { currentStep: "success", selectedRole: "provider" }, "/journal", "/become-a-provider"],
  ["Continue", { currentStep: "features", selectedRole: "provider" }, "/journal", "/become-a-provider"],
])("says %j with %j for somebody who came for %s, and ends at %s", (label, change, wanted, reached) => {
  const state = { ...firstState, ...change };
  expect([mainLabel(state, wanted), destination(state, wanted)]).toEqual([label, reached]);
});
