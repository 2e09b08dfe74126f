/*
 * Turns a verdict that was computed elsewhere into words, an icon and colours. Both components
 * look the verdict up in the same table, so the short pill and the longer note cannot disagree.
 * The note also prints the expected profit, the target and the trades taken from the plan.
 */
import { CircleCheck, CircleX, type LucideIcon, TriangleAlert } from "lucide-react";
import { money } from "~/tools/calculator/figures";
import { cn } from "~/ui/cn";
import type { ChallengePlan, Verdict } from "./challenge-plan";

interface VerdictLook {
  label: string;
  note: string;
  icon: LucideIcon;
  /**
   * Border and background of the surrounding shape.
   */
  box: string;
  /**
   * Text colour. The pill applies it to icon and label, the note to its icon only, so that the
   * longer text stays in the normal colour.
   */
  mark: string;
}

/**
 * Typed as a `Record` over `Verdict`, so a new verdict does not compile until it has a look here.
 */
const looks: Record<Verdict, VerdictLook> = {
  YES: {
    label: "YES — Statistically Likely to Pass",
    note: "Your strategy is statistically likely to pass this challenge.",
    icon: CircleCheck,
    box: "border-buy/40 bg-buy/8",
    mark: "text-buy",
  },
  TIGHT: {
    label: "TIGHT — Possible but Marginal",
    note: "Your numbers are close. A small edge in win rate or R:R could tip the balance.",
    icon: TriangleAlert,
    box: "border-primary/40 bg-primary/8",
    mark: "text-warning",
  },
  UNLIKELY: {
    label: "UNLIKELY — Adjust Your Parameters",
    note: "With these parameters, you are statistically unlikely to hit the target. Consider adjusting your win rate, R:R ratio, or trade frequency.",
    icon: CircleX,
    box: "border-sell/40 bg-sell/8",
    mark: "text-sell",
  },
};

/** Says whether somebody can expect to pass the challenge. */
export function VerdictPill({ verdict }: { verdict: Verdict }) {
  const { label, icon: Icon, box, mark } = looks[verdict];
  return (
    <p
      role="status"
      className={cn(
        "inline-flex items-center gap-2 rounded-full border px-3 py-1.5 font-semibold text-xs sm:text-sm",
        box,
        mark,
      )}
    >
      <Icon aria-hidden className="size-4 shrink-0" />
      {label}
    </p>
  );
}

interface VerdictNoteProps {
  plan: ChallengePlan;
  /**
   * Only printed. `plan.totalTrades` is not recalculated from it, so it must be the number of days
   * the plan was made for.
   */
  days: number;
}

export function VerdictNote({ plan, days }: VerdictNoteProps) {
  const { note, icon: Icon, box, mark } = looks[plan.verdict];
  return (
    <div className={cn("flex gap-3 rounded-lg border p-4 text-sm leading-relaxed text-pretty text-foreground", box)}>
      <Icon aria-hidden className={cn("mt-0.5 size-4.5 shrink-0", mark)} />
      <div>
        <p>{note}</p>
        <p className="mt-1 text-muted-foreground">
          Expected total: {money(plan.expectedProfit)} vs target {money(plan.profitTarget)} over {plan.totalTrades}{" "}
          trades in {days} days.
        </p>
      </div>
    </div>
  );
}
