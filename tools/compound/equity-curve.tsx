/*
 * Draws a scrolling list with one bar per month, scaled to the largest balance. That balance is
 * found first; each row then takes its width from its own balance and its colour from its place in
 * the period. The balance in figures shows on hover, and the start and the peak stand below the
 * list.
 */
import { Flag } from "lucide-react";
import { Card } from "~/ui/card";
import { scrollStop } from "~/ui/scroll-stop";
import { type Growth, shortMoney } from "./growth";

interface EquityCurveProps {
  rows: Growth["rows"];
  capital: number;
  /**
   * A set, because each row asks whether its month is in it.
   */
  milestoneMonths: Set<number>;
}

/** The colours get darker towards the later months. */
const colourOf = (progress: number) =>
  `hsl(152 ${Math.round(30 + 30 * progress)}% ${Math.round(45 - 15 * progress)}% / ${0.8 + 0.2 * progress})`;

/** The balance at the end of each month, as a bar. */
export function EquityCurve({ rows, capital, milestoneMonths }: EquityCurveProps) {
  // The peak needn't be the last month, since withdrawals can shrink an account. There must be at
  // least one row: `Math.max` of nothing is -Infinity.
  const largest = Math.max(...rows.map(({ ending }) => ending));
  return (
    <Card className="p-4 sm:p-5">
      <h3 className="text-base font-semibold text-foreground">Equity Curve</h3>
      <ol ref={scrollStop} aria-label="Balance by month" className="mt-3 flex max-h-96 flex-col gap-1 overflow-y-auto">
        {rows.map(({ month, ending }) => {
          // With a peak of 8,000, a balance of 6,000 gets 75%. The minimum of 1% keeps tiny
          // balances visible, and without a balance above 0 the division is skipped.
          const width = largest > 0 ? Math.max((ending / largest) * 100, 1) : 1;
          // The colour relies on months that count up from 1. Month 6 of 12 has progress 0.5,
          // which gives 45% saturation, 38% lightness and 0.9 opacity; the last month reaches 1.
          return (
            <li key={month} className="group flex shrink-0 items-center gap-2 text-xs">
              <span className="figure w-7 text-right text-muted-foreground">{month}</span>
              <span className="relative h-5 flex-1 overflow-hidden rounded-sm bg-muted">
                <span
                  className="absolute inset-y-0 left-0 flex items-center justify-end rounded-sm"
                  style={{ width: `${width}%`, backgroundColor: colourOf(month / rows.length) }}
                >
                  {milestoneMonths.has(month) && (
                    <span className="flex h-full items-center border-r-2 border-white pr-1 text-white">
                      <Flag role="img" aria-label="Milestone" className="size-3" />
                    </span>
                  )}
                </span>
                <span className="figure absolute inset-y-0 right-0 flex items-center rounded-sm bg-card px-2 text-foreground opacity-0 group-hover:opacity-100">
                  {shortMoney(ending)}
                </span>
              </span>
            </li>
          );
        })}
      </ol>
      <p className="mt-3 flex justify-between gap-3 border-t pt-2 text-xs wrap-anywhere text-muted-foreground">
        <span>
          Start <span className="figure text-foreground">{shortMoney(capital)}</span>
        </span>
        <span>
          Highest <span className="figure text-foreground">{shortMoney(largest)}</span>
        </span>
      </p>
    </Card>
  );
}
