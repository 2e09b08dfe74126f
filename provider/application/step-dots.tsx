import { cn } from "~/ui/cn";
import type { ProviderWizardStep } from "./wizard-steps";

/** One dot for each step; there is room for the names on wide screens only. */
export const StepDots = ({ steps, current }: { steps: ProviderWizardStep[]; current: ProviderWizardStep }) => (
  <ol aria-label="Steps" className="mt-3 flex justify-between">
    {steps.map(({ id, key, label }) => (
      <li
        key={key}
        aria-current={id === current.id ? "step" : undefined}
        className={cn(
          "flex flex-col items-center gap-1.5 text-xs text-muted-foreground",
          id === current.id && "font-medium text-primary",
        )}
      >
        <span
          aria-hidden
          className={cn(
            "size-2 rounded-full bg-secondary",
            id <= current.id && "bg-primary",
            id === current.id && "ring-4 ring-primary/25",
          )}
        />
        <span className="max-sm:sr-only">{label}</span>
      </li>
    ))}
  </ol>
);
