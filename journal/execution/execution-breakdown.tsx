/*
 * Draws a bar for each way of execution with its number of trades and its share of them all. The
 * shares arrive as percentages from 0 to 100 and go unchanged into both the text and the bar.
 * Statuses without trades keep their row, as `statsByExecution` returns all four.
 */
import { CircleCheck, CircleX, Hand, type LucideIcon, SlidersHorizontal } from "lucide-react";
import { cn } from "~/ui/cn";
import { counted } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { Progress } from "~/ui/progress";
import { AnalyticsCard } from "../analytics-card";
import type { ExecutionStatus } from "../execution-status";
import type { ExecutionRow } from "./execution";

/**
 * Needs an entry for each `ExecutionStatus`, so a status added to `executionStatuses` fails to
 * compile until it has a look. The order of the rows comes from that list and not from here.
 */
const looks: Record<ExecutionStatus, [label: string, icon: LucideIcon, color: string]> = {
  followed_exactly: ["Followed Plan", CircleCheck, "text-buy"],
  modified: ["Modified", SlidersHorizontal, "text-primary"],
  ignored: ["Ignored", CircleX, "text-sell"],
  manual: ["Manual", Hand, "text-forex"],
};

export const ExecutionBreakdown = ({ rows }: { rows: ExecutionRow[] }) => (
  <AnalyticsCard title="Execution Quality Breakdown" description="How well you follow your trading plan">
    <ul className="flex flex-col gap-4">
      {rows.map(({ status, trades, share }) => {
        // Renamed to `Icon` with a capital, since JSX takes a lowercase name for an HTML element.
        const [label, Icon, color] = looks[status];
        return (
          <li key={status} className="flex flex-col gap-1.5">
            <div className="flex items-center gap-2 text-xs">
              <Icon aria-hidden className={cn("size-4 shrink-0", color)} />
              <span className="font-medium text-foreground">{label}</span>
              <span className="text-muted-foreground">({counted(trades, "trade")})</span>
              <span className="figure ml-auto text-sm font-bold text-foreground">{plainPercent(share)}</span>
            </div>
            <Progress value={share} aria-label={label} />
          </li>
        );
      })}
    </ul>
  </AnalyticsCard>
);
