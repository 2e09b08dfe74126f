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

/**
 * The steps, numbered by their place. The places change when trading accounts aren't verified, so everything else
 * refers to a step by its key.
 */
export const wizardSteps = (isMyfxbookEnabled: boolean): ProviderWizardStep[] =>
  allSteps
    .filter(({ key }) => isMyfxbookEnabled || key !== "verification")
    .map((step, index) => ({ ...step, id: index + 1 }));

/** The step at a place. A stored place can lie past the end, if the list was longer then, and means the last step. */
export const stepAt = (steps: ProviderWizardStep[], place: number): ProviderWizardStep =>
  steps[Math.min(place, steps.length) - 1] as ProviderWizardStep;
