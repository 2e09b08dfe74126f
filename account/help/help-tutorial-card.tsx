/*
 * Shows one tutorial as a card that folds open. The button at the top carries the badges, the
 * title and the description and flips isOpen; the numbered steps and the tip are rendered only
 * while it is true. Each card keeps this state for itself, so several can be open at once. Steps
 * pass through inBold, while the tip is printed as it is.
 */
import { ChevronRight } from "lucide-react";
import { useId, useState } from "react";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import type { HelpTutorial } from "./help-tutorials";
import { inBold } from "./in-bold";

/** Labels only: every tutorial opens for everybody. */
const tiers = {
  pro: { label: "Pro", variant: "premium" },
  provider: { label: "Provider", variant: "success" },
} as const;

/**
 * A tutorial without a tier gets no badge for it. One with a tier is looked up in tiers, so a
 * value added to the union in HelpTutorial needs an entry there too.
 */
export function HelpTutorialCard({ tutorial }: { tutorial: HelpTutorial }) {
  const { category, tier, audience, readTime, title, description, steps, tip } = tutorial;
  // Closing removes the steps from the page instead of hiding them.
  const [isOpen, setOpen] = useState(false);
  // Ties the button to its steps and differs from card to card. aria-controls names it only while
  // the card is open, because no element has this id before.
  const id = useId();
  // The step numbers come from the index plus one, so the first shows 1. They are hidden from
  // screen readers, as the ordered list already conveys the position.
  return (
    <Card className={cn("overflow-hidden transition-colors", isOpen && "border-primary/50")}>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={isOpen ? id : undefined}
        onClick={() => setOpen(!isOpen)}
        className="flex w-full items-center justify-between gap-3 p-3 text-left -outline-offset-2 hover:bg-muted/40 sm:p-4"
      >
        <span className="flex min-w-0 flex-col gap-1">
          <span className="flex flex-wrap items-center gap-x-2 gap-y-1 text-10 text-muted-foreground">
            <Badge variant="muted" className="uppercase">
              {category}
            </Badge>
            {tier && <Badge variant={tiers[tier].variant}>{tiers[tier].label}</Badge>}
            <span>
              {audience} · {readTime} read
            </span>
          </span>
          <span className="text-sm font-semibold text-foreground">{title}</span>
          <span className="text-xs text-muted-foreground">{description}</span>
        </span>
        <ChevronRight
          aria-hidden
          className={cn("size-4 shrink-0 text-muted-foreground transition-transform", isOpen && "rotate-90")}
        />
      </button>
      {isOpen && (
        <div id={id} className="border-t p-3 sm:p-4">
          <ol className="flex flex-col gap-3">
            {steps.map((step, at) => (
              <li key={step} className="flex gap-3 text-sm leading-relaxed text-muted-foreground">
                <span
                  aria-hidden
                  className="mt-0.5 flex size-5 shrink-0 items-center justify-center rounded-full text-10 font-semibold brand-tint"
                >
                  {at + 1}
                </span>
                <span className="min-w-0">{inBold(step)}</span>
              </li>
            ))}
          </ol>
          {tip && (
            <p className="mt-4 rounded-md border border-primary/20 bg-primary/8 p-3 text-xs leading-relaxed text-foreground">
              <span aria-hidden>💡 </span>
              <strong className="font-semibold">Pro tip: </strong>
              {tip}
            </p>
          )}
        </div>
      )}
    </Card>
  );
}
