/*
 * Compares two providers in a table with one row per metric: the first provider's value on the
 * left, the second's on the right. The metrics table decides which fields appear, in which order
 * and how they are written. For each row the difference of the two values picks the side that gets
 * the mark.
 */
import { TrendingUp } from "lucide-react";
import { cn } from "~/ui/cn";
import { grouped } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { unknown } from "~/ui/format/unknown";
import { AnalyticsCard } from "../analytics-card";
import { plainR } from "../r-multiple";
import type { ProviderFitRow } from "./provider-fit";

/**
 * Each text function must cope with null, since the fields are passed to it as they are.
 */
const metrics: [
  name: string,
  field: "winRate" | "avgR" | "trades" | "consistency" | "fitScore",
  text: (value: number | null) => string,
][] = [
  ["Win Rate", "winRate", plainPercent],
  ["Avg R", "avgR", plainR],
  ["Trades", "trades", (value) => grouped(value ?? 0)],
  ["Consistency", "consistency", plainPercent],
  ["Fit Score", "fitScore", (value) => value?.toFixed(0) ?? unknown],
];

/** Two providers side by side, with the better value marked. More trades don't count as better. */
export const ProviderComparison = ({ one, other }: { one: ProviderFitRow; other: ProviderFitRow }) => (
  <AnalyticsCard title="Provider Comparison" isPro>
    <table className="w-full table-fixed text-xs">
      <thead>
        <tr className="border-b">
          <th scope="col" className="py-2 text-left font-semibold wrap-anywhere text-foreground">
            {one.name}
          </th>
          <th scope="col" className="w-24 py-2 text-center font-normal text-muted-foreground">
            Metric
          </th>
          <th scope="col" className="py-2 text-right font-semibold wrap-anywhere text-foreground">
            {other.name}
          </th>
        </tr>
      </thead>
      <tbody className="divide-y">
        {metrics.map(([name, field, text]) => {
          // A positive lead marks the left value, a negative one the right. Win rates of 60 and 55
          // give 5, so the left is better, and equal values give 0 and no mark. An unknown value
          // becomes NaN, for which both comparisons are false. Without that, null would count as 0
          // in the subtraction and the known side could win.
          const lead = field === "trades" ? 0 : (one[field] ?? Number.NaN) - (other[field] ?? Number.NaN);
          return (
            <tr key={field}>
              <td className="py-2">
                <Value text={text(one[field])} isBetter={lead > 0} />
              </td>
              <th scope="row" className="py-2 text-center font-normal text-muted-foreground">
                {name}
              </th>
              <td className="py-2">
                <Value text={text(other[field])} isBetter={lead < 0} className="justify-end" />
              </td>
            </tr>
          );
        })}
      </tbody>
    </table>
  </AnalyticsCard>
);

/**
 * The icon carries a label, so the better value is told by more than its colour.
 */
const Value = ({ text, isBetter, className }: { text: string; isBetter: boolean; className?: string }) => (
  <span className={cn("figure flex items-center gap-1.5 text-sm font-semibold", isBetter && "text-buy", className)}>
    {text}
    {isBetter && <TrendingUp role="img" aria-label="better" className="size-3.5" />}
  </span>
);
