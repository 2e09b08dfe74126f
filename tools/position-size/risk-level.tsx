/*
 * Shows a risk percentage as a named level with a coloured bar and a scale below it. The bar and
 * the marks share widthOf, so a mark stands exactly where the bar ends for that percentage.
 */
import { cn } from "~/ui/cn";

/** The levels of risk, coloured from green to red. */
const levels = [
  { upTo: 1, name: "Low risk", text: "text-buy", bar: "bg-buy" },
  { upTo: 2, name: "Moderate risk", text: "text-commodities", bar: "bg-commodities" },
  { upTo: 3, name: "High risk", text: "text-warning", bar: "bg-warning" },
  { upTo: 100, name: "Very high risk", text: "text-sell", bar: "bg-sell" },
];
const marks = [0, 1, 2, 3, 5];
/**
 * Each percent takes a fifth of the width: 2 gives 40%, and from 5 on the bar is full.
 */
const widthOf = (percent: number) => `${Math.min(20 * percent, 100)}%`;

/** Rates the share of an account that is risked on one trade. */
export function RiskLevel({ percent }: { percent: number }) {
  // The first match wins, so levels must stay in ascending order: 2 is moderate, 2.5 high. Above
  // 100 nothing matches, hence the optional access below.
  const level = levels.find(({ upTo }) => percent <= upTo);
  return (
    <div className="text-xs">
      <p className="flex justify-between font-medium text-muted-foreground">
        Risk Level <strong className={level?.text}>{level?.name}</strong>
      </p>
      <div aria-hidden className="mt-2 h-2 overflow-hidden rounded-full bg-muted">
        <div className={cn("h-full rounded-full", level?.bar)} style={{ width: widthOf(percent) }} />
      </div>
      <p aria-hidden className="relative mt-1 h-4 text-muted-foreground">
        {marks.map((mark) => (
          <span
            key={mark}
            className="absolute -translate-x-1/2 first:translate-x-0 last:-translate-x-full"
            style={{ left: widthOf(mark) }}
          >
            {mark}%
          </span>
        ))}
      </p>
    </div>
  );
}
