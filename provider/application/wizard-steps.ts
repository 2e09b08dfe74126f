const allSteps = [
  { key: "identity", label: "Identity" },
  { key: "profile", label: "Trading Profile" },
  { key: "verification", label: "Verification" },
  { key: "strategy", label: "Strategy" },
  { key: "monetization", label: "Monetization" },
  { key: "review", label: "Review" },
] as const;

export type StepKey = (typeof allSteps)[number]["key"];

export interface ProviderWizardStep {
  /** The place in the list, from 1. */
  id: number;
  label: string;
  key: StepKey;
}

/** Places move up when trading accounts are not verified, so everything but the place goes by the key. */
export const wizardSteps = (isMyfxbookEnabled: boolean): ProviderWizardStep[] =>
  allSteps
    .filter(({ key }) => isMyfxbookEnabled || key !== "verification")
    .map((step, index) => ({ ...step, id: index + 1 }));

/** The step at a place. One kept from a longer list is past the end, and stands for the last step. */
export const stepAt = (steps: ProviderWizardStep[], place: number): ProviderWizardStep =>
  steps[Math.min(place, steps.length) - 1] as ProviderWizardStep;
