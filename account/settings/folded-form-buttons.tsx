import type { ComponentProps } from "react";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";
import { SubmitButton } from "~/ui/submit-button";

interface FoldedFormButtonsProps extends ComponentProps<typeof SubmitButton> {
  onCancel: () => void;
}

/** Scrolls the end of the new form into sight, which on phones would lie behind the navigation. */
const showAll = (end: HTMLElement | null) => end?.scrollIntoView({ block: "nearest", behavior: "smooth" });

/** The buttons at the end of a form that was folded out. */
export function FoldedFormButtons({ onCancel, ...submit }: FoldedFormButtonsProps) {
  const common = useSafeTranslations("common");
  return (
    <div ref={showAll} className="flex flex-wrap gap-2">
      {/* A change that is being sent can't be cancelled. */}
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
