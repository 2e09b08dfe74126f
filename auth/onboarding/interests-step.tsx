/*
 * Lets the user pick any number of markets through chips that act as check boxes. The selection
 * lives with the caller: a chip only reports its own asset class through `onToggle`, and its new
 * look arrives with the next `selected`. The chips keep the order of `assetClasses`, whatever the
 * order in which they were picked.
 */
import { Check } from "lucide-react";
import { type AssetClass, assetClasses, assetClassNames } from "~/signals/signal";
import { cn } from "~/ui/cn";
import { Soon } from "~/ui/soon";
import { StepHeading } from "~/ui/step-heading";
import type { StepProps } from "./step-props";

interface InterestsStepProps extends StepProps {
  /**
   * May be empty, which leaves the chips off.
   */
  selected: AssetClass[];
  /**
   * Gets the class that was clicked, not the new list. With ["crypto"] selected, a click on that
   * chip still reports "crypto", so the caller has to look at its own list to tell adding from
   * removing.
   */
  onToggle: (assetClass: AssetClass) => void;
}

export function InterestsStep({ translate, heading, selected, onToggle }: InterestsStepProps) {
  return (
    <>
      <StepHeading ref={heading} title={translate("interestsTitle", { defaultValue: "What markets do you trade?" })}>
        Pick one or more. We'll prioritize signals and providers in these markets.
      </StepHeading>
      <fieldset aria-label="Asset classes" className="flex flex-wrap justify-center gap-2 sm:gap-3">
        {assetClasses.map((assetClass) => {
          // Drives the fill, the tick and `aria-checked` together, so that what is seen and what
          // is announced can't drift apart.
          const isOn = selected.includes(assetClass);
          // Being a button, a focused chip keeps the Enter key for itself: `isMainActionKey`
          // leaves out presses inside buttons, so toggling by keyboard doesn't also move the
          // wizard on.
          return (
            // biome-ignore lint/a11y/useSemanticElements: the whole chip is the check box
            <button
              key={assetClass}
              type="button"
              role="checkbox"
              aria-checked={isOn}
              onClick={() => onToggle(assetClass)}
              className={cn(
                "inline-flex h-11 items-center gap-2 rounded-full border bg-card px-5 text-sm font-medium text-foreground outline-hidden transition-colors hover:border-primary/50 focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-offset-2 focus-visible:ring-offset-background",
                isOn && "border-transparent bg-primary text-primary-foreground",
              )}
            >
              {isOn && <Check aria-hidden className="size-4" strokeWidth={2.5} />}
              {assetClassNames[assetClass]}
            </button>
          );
        })}
      </fieldset>
      <p className="mx-auto mt-8 max-w-xl rounded-lg border border-dashed p-4 text-xs leading-relaxed text-muted-foreground">
        <strong className="font-semibold text-foreground">Why we ask:</strong> Providers are ranked per asset class.
        Your dashboard feed filters to these markets first. You can change this anytime in Settings. <Soon /> Today
        providers in these markets come first in "Recommended For You", unless you switch that off in Settings.
      </p>
    </>
  );
}
