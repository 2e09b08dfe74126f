import type { AssetClass } from "~/signals/signal";

export type RiskPreference = "conservative" | "moderate" | "aggressive";
export type WizardRole = "follower" | "provider";

export const steps = [
  "welcome",
  "role",
  "interests",
  "risk-preference",
  "features",
  "notifications",
  "success",
] as const;
export type OnboardingStep = (typeof steps)[number];

export interface OnboardingState {
  currentStep: OnboardingStep;
  selectedRole: WizardRole | null;
  /** In the order in which they were chosen. */
  selectedInterests: AssetClass[];
  selectedRisk: RiskPreference | null;
  /** Null until the browser was asked. */
  pushGranted: boolean | null;
}

export const firstState: OnboardingState = {
  currentStep: "welcome",
  selectedRole: null,
  selectedInterests: [],
  selectedRisk: null,
  pushGranted: null,
};

const neighbour = (step: OnboardingStep, by: 1 | -1) => steps[steps.indexOf(step) + by] ?? step;

export const nextStep = (step: OnboardingStep): OnboardingStep => neighbour(step, 1);

/** Going back, a provider passes over the risk question, which would move them on again at once. */
export function previousStep({ currentStep, selectedRole }: OnboardingState): OnboardingStep {
  const before = neighbour(currentStep, -1);
  return before === "risk-preference" && selectedRole === "provider" ? neighbour(before, -1) : before;
}

export function canContinue(state: OnboardingState): boolean {
  switch (state.currentStep) {
    case "role":
      return state.selectedRole !== null;
    case "interests":
      return state.selectedInterests.length > 0;
    case "risk-preference":
      return state.selectedRole === "provider" || state.selectedRisk !== null;
    default:
      return true;
  }
}

export const canSkip = (step: OnboardingStep): boolean => !["welcome", "role", "success"].includes(step);

export const toggled = <T>(list: T[], item: T): T[] =>
  list.includes(item) ? list.filter((other) => other !== item) : [...list, item];

/** Where the wizard leads once it is done or skipped: a provider to the application, others to the page they came for. */
export const destination = ({ selectedRole }: OnboardingState, returnPath: string | null): string =>
  selectedRole === "provider" ? "/become-a-provider" : (returnPath ?? "/dashboard");

export function mainLabel({ currentStep, selectedRole }: OnboardingState, returnPath: string | null): string {
  if (currentStep === "welcome") return "Get started";
  if (currentStep !== "success") return "Continue";
  if (selectedRole === "provider") return "Set up provider profile";
  return returnPath ? "Continue" : "Go to dashboard";
}
