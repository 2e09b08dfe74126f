/*
 * Draws the wizard's progress as a row of bars with labels. A step's index in `steps`, compared
 * with that of the current one, decides whether it looks done, current or still ahead.
 */
import { cn } from "~/ui/cn";
import { type OnboardingStep, steps } from "./steps";

/**
 * A step without a label gets no bar, which leaves out "welcome" and "success".
 */
const labels: Partial<Record<OnboardingStep, string>> = {
  role: "Role",
  interests: "Markets",
  "risk-preference": "Risk",
  features: "Features",
  notifications: "Alerts",
};

export function WizardProgress({ current }: { current: OnboardingStep }) {
  // Counts in the full list, unlabelled steps included. On "interests" it is 2, so "Role" at 1 is
  // filled and "Markets" is half lit. On "welcome" it is 0 and no bar is lit; on "success" it is 6
  // and all of them are filled.
  const place = steps.indexOf(current);
  return (
    <ol aria-label="Onboarding progress" className="mb-8 flex gap-2">
      {steps.map((step, index) => {
        const label = labels[step];
        const isCurrent = index === place;
        if (!label) return null;
        return (
          <li key={step} aria-current={isCurrent ? "step" : undefined} className="flex-1">
            <span
              aria-hidden
              className={cn("block h-1 rounded-full bg-secondary", {
                "bg-primary": index < place,
                "bg-primary/50": isCurrent,
              })}
            />
            <span
              className={cn("mt-1.5 text-xs text-muted-foreground max-sm:sr-only sm:block", {
                "text-foreground/80": index < place,
                "font-medium text-primary": isCurrent,
              })}
            >
              {label}
            </span>
          </li>
        );
      })}
    </ol>
  );
}
