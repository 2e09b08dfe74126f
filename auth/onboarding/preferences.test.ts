/*
 * Checks which columns the wizard's answers turn into. Each case names only the fields that differ
 * from `firstState`; the last one pins that a provider's risk is written as null, not left out.
 */
import { expect, it } from "vitest";
import { madeChoices } from "./preferences";
import { firstState, type OnboardingState } from "./steps";

it.each<[Partial<OnboardingState>, object]>([
  [{}, {}],
  [{ selectedRole: "follower" }, { primary_goal: "follow" }],
  [
    { selectedRole: "follower", selectedInterests: ["crypto"], selectedRisk: "moderate" },
    { primary_goal: "follow", interests: ["crypto"], risk_tolerance: "moderate" },
  ],
  [
    { selectedRole: "provider", selectedRisk: "moderate" },
    { primary_goal: "provide", risk_tolerance: null },
  ],
])("of %j it stores %j", (state, stored) => expect(madeChoices({ ...firstState, ...state })).toEqual(stored));
