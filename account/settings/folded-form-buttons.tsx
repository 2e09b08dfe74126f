import type { ComponentProps } from "react";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";
import { SubmitButton } from "~/ui/submit-button";

interface FoldedFormButtonsProps extends ComponentProps<typeof SubmitButton> {
  onCancel: () => void;
}

/** On phones the form would unfold behind the navigation. */
const showAll = (end: HTMLElement | null) => end?.scrollIntoView({ block: "nearest", behavior: "smooth" });

/** How a form that was folded out ends. */
export function FoldedFormButtons({ onCancel, ...submit }: FoldedFormButtonsProps) {
  const common = useSafeTranslations("common");
  return (
    <div ref={showAll} className="flex flex-wrap gap-2">
      {/* What is on its way can't be called back. */}
      <Button
        type="button"
        variant="outline"
        className="max-sm:h-11 max-sm:flex-1"
        disabled={submit.isBusy}
        onClick={onCancel}
      >
        {common("cancel")}
      </Button>
      <SubmitButton className="max-sm:h-11 max-sm:flex-1" {...submit} />
    </div>
  );
}
