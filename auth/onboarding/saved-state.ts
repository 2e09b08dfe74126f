/*
 * Keeps the wizard's state in storage under one key, together with the id of its user. Reading
 * trusts nothing in the stored text: the user and the step must fit or the whole state is dropped,
 * and the other fields are checked one by one. Where nothing usable is stored, the wizard begins
 * at its first state.
 */
import { forget, readStored, store } from "~/core/storage";
import { assetClasses } from "~/signals/signal";
import { firstState, type OnboardingState, steps } from "./steps";

const key = "vornacle_onboarding_state_v2";

export interface OnboardingSavedState extends OnboardingState {
  userId: string;
}

/**
 * The `??` matters for `pushGranted`: a stored false is found in [true, false] and stays false,
 * while a missing value becomes null.
 */
const oneOf = <T>(list: readonly T[], value: unknown): T | null => list.find((item) => item === value) ?? null;

/** The state in a stored text, or null for another user's and for anything that is none. */
export function restoredState(text: string | null, userId: string): OnboardingState | null {
  let saved: Partial<Record<keyof OnboardingSavedState, unknown>> | null;
  try {
    // With no stored text this parses "null", and the check of `saved` below turns it away.
    saved = JSON.parse(text ?? "null");
  } catch {
    return null;
  }
  const currentStep = oneOf(steps, saved?.currentStep);
  if (!saved || saved.userId !== userId || !currentStep) return null;
  // A bad role, risk or interest costs only itself, and the rest of the state is kept.
  const interests = Array.isArray(saved.selectedInterests) ? saved.selectedInterests : [];
  return {
    currentStep,
    selectedRole: oneOf(["follower", "provider"], saved.selectedRole),
    selectedInterests: interests.filter((item) => assetClasses.includes(item)),
    selectedRisk: oneOf(["conservative", "moderate", "aggressive"], saved.selectedRisk),
    pushGranted: oneOf([true, false], saved.pushGranted),
  };
}

export const readSavedState = (userId: string): OnboardingState => restoredState(readStored(key), userId) ?? firstState;

export const saveState = (state: OnboardingSavedState): void => store(key, JSON.stringify(state));

export const forgetSavedState = (): void => forget(key);
