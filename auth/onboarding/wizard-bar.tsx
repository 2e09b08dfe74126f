/*
 * Draws the bar at the foot of the wizard with its back, skip and main buttons. It keeps no state:
 * the rules in `steps` decide from the wizard's state which buttons appear, which can be pressed
 * and what the main one says. Presses go out through the callbacks.
 */
import { ArrowLeft, ArrowRight, LoaderCircle } from "lucide-react";
import { keptReturnPath } from "~/core/session/return-path";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { canContinue, canSkip, mainLabel, type OnboardingState } from "./steps";

interface WizardBarProps {
  state: OnboardingState;
  /**
   * While true, all three buttons are disabled and the main one shows a spinner.
   */
  saving: boolean;
  onBack: () => void;
  /**
   * Can be reached from "interests" to "notifications"; on the other steps `canSkip` leaves the
   * button out.
   */
  onSkip: () => void;
  onContinue: () => void;
}

export function WizardBar({ state, saving, onBack, onSkip, onContinue }: WizardBarProps) {
  // The last step has the longest labels, such as "Set up provider profile", so its button is
  // wider, and it has no arrow.
  const isLast = state.currentStep === "success";
  return (
    <div className="sticky bottom-0 z-10 border-t bg-background/90 backdrop-blur-sm">
      <div className="mx-auto flex max-w-3xl items-center px-4 py-3 sm:gap-2">
        <Button
          variant="ghost"
          size="xl"
          className="-ml-3 px-3"
          disabled={saving || state.currentStep === "welcome"}
          onClick={onBack}
        >
          <ArrowLeft aria-hidden />
          Back
        </Button>
        <div className="flex-1" />
        {canSkip(state.currentStep) && (
          <Button variant="ghost" size="xl" className="px-3" disabled={saving} onClick={onSkip}>
            Skip for now
          </Button>
        )}
        <Button
          size="xl"
          className={cn("min-w-28", isLast && "min-w-48")}
          disabled={saving || !canContinue(state)}
          onClick={onContinue}
        >
          {saving && <LoaderCircle aria-hidden className="animate-spin" />}
          {mainLabel(state, keptReturnPath())}
          {!isLast && <ArrowRight aria-hidden />}
        </Button>
      </div>
    </div>
  );
}
