/*
 * Lists each target size with the months it takes to get there and a bar for comparing them. The
 * months come ready from planBudget; here they are only turned into words, colours and widths.
 * Zero means that the savings already suffice, and null that the allocation is nothing, so the two
 * are told apart throughout.
 */
import { CalendarDays } from "lucide-react";
import { money } from "~/tools/calculator/figures";
import { cn } from "~/ui/cn";
import { type planBudget, shortDollars } from "./budget";

interface TargetTimesProps {
  timeline: NonNullable<ReturnType<typeof planBudget>>["timeline"];
  allocation: number;
  savings: number;
}

/**
 * Both limits belong to the quicker group: 12 months is still the first colour and 36 the second.
 */
function colourOf(months: number): string {
  if (months <= 12) return "bg-buy";
  return months <= 36 ? "bg-primary" : "bg-sell/50";
}

/** How long it takes to fill accounts of three sizes. */
export function TargetTimes({ timeline, allocation, savings }: TargetTimesProps) {
  // The longest wait fills its bar. The floor of 1 avoids dividing zero by zero when every entry
  // is null.
  const longest = Math.max(1, ...timeline.map(({ months }) => months ?? 0));
  return (
    <section aria-labelledby="target-times">
      <h3 id="target-times" className="mb-3 flex items-center gap-1.5 text-sm font-semibold text-foreground">
        <CalendarDays aria-hidden className="size-4 text-muted-foreground" />
        Time to Target Account Sizes
      </h3>
      <ul className="flex flex-col gap-3 text-sm">
        {timeline.map(({ target, months }) => {
          // With 9, 42 and 84 months the bars are about 11%, 50% and 100% wide. A target already
          // reached gets a full bar, while null gets an empty one.
          const width = months === 0 ? 100 : ((months ?? 0) / longest) * 100;
          return (
            <li key={target}>
              <p className="flex justify-between">
                <span className="figure font-semibold text-foreground">{shortDollars(target)}</span>
                {months === null && <span className="text-muted-foreground">N/A</span>}
                {months === 0 && <span className="text-buy">Already there</span>}
                {months !== null && months > 0 && (
                  <span className="text-foreground">
                    {months} {months === 1 ? "month" : "months"}
                  </span>
                )}
              </p>
              <div aria-hidden className="mt-1 h-1.5 overflow-hidden rounded-full bg-muted">
                <div className={cn("h-full rounded-full", colourOf(months ?? 0))} style={{ width: `${width}%` }} />
              </div>
              {months !== null && months > 0 && (
                <p className="mt-1 text-xs text-muted-foreground">
                  {money(allocation)}/mo{savings > 0 && ` + ${shortDollars(savings)} existing`}
                </p>
              )}
            </li>
          );
        })}
      </ul>
    </section>
  );
}
