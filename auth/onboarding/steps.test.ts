import { expect, it } from "vitest";
import { canContinue, firstState, type OnboardingState, previousStep } from "./steps";

it.each<[Partial<OnboardingState>, OnboardingState["currentStep"]]>([
  [{ currentStep: "features", selectedRole: "provider" }, "interests"],
  [{ currentStep: "features", selectedRole: "follower" }, "risk-preference"],
  [{ currentStep: "notifications", selectedRole: "provider" }, "features"],
  [{ currentStep: "welcome" }, "welcome"],
])("from %j the way back leads to %s", (state, expected) =>
  expect(previousStep({ ...firstState, ...state })).toBe(expected),
);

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
