/*
 * Shows the outcome of an account check: passed or failed, the tier, the figures and some notes.
 * All of it is derived from the one verdict passed in. Colours and heading follow `isValid` while
 * the badge follows `tier`, so a failed account can still show a tier.
 */
import { CircleCheck, CircleX } from "lucide-react";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { counted, grouped } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { tierIcons } from "./tiers";
import type { MyfxbookCheckResult, MyfxbookMetrics } from "./verify-myfxbook-account";

const badges: Partial<Record<string, BadgeVariant>> = { gold: "warning", bronze: "warning", silver: "muted" };

/**
 * The labels also serve as React keys and must stay distinct. The rates are in percent already, so
 * 62.5 means 62.5%, not a fraction; a profit factor of 1.5 is shown as "1.50".
 */
const figures = (metrics: MyfxbookMetrics): [label: string, value: string | number][] => [
  ["Account Age", counted(metrics.accountAge, "month")],
  ["Profit Factor", metrics.profitFactor.toFixed(2)],
  ["Win Rate", plainPercent(metrics.winRate, 1)],
  ["Max Drawdown", plainPercent(metrics.drawdown, 1)],
  ["Sharpe Ratio", metrics.sharpeRatio.toFixed(2)],
  ["Total Trades", grouped(metrics.trades)],
];

/** What was found out about the trading account. */
export function VerdictPanel({ verdict: { isValid, tier, metrics, notes } }: { verdict: MyfxbookCheckResult }) {
  // A pass shows the tick whatever the tier. A failed account shows its tier's icon, and a
  // rejected one, which has none, the cross.
  const Icon = isValid ? CircleCheck : (tierIcons[tier] ?? CircleX);
  // Without metrics or notes their blocks are left out, border included. At most the first four
  // notes appear, each keyed by its text.
  return (
    <section
      aria-label="Result"
      className={cn(
        "rounded-lg border p-4",
        isValid ? "border-success/40 bg-success/10" : "border-destructive/40 bg-destructive/10",
      )}
    >
      <header className="flex items-center gap-2">
        <Icon aria-hidden className={cn("size-5", isValid ? "text-success" : "text-destructive")} />
        <h3 className="text-sm font-semibold">Verification {isValid ? "Passed" : "Failed"}</h3>
        {tier !== "rejected" && (
          <Badge variant={badges[tier] ?? "destructive"} className="ml-auto">
            {tier.toUpperCase()} TIER
          </Badge>
        )}
      </header>
      {metrics && (
        <FigureRow className="mt-4 grid-cols-2 sm:grid-cols-3">
          {figures(metrics).map(([label, value]) => (
            <FigureTile key={label} label={label} value={value} />
          ))}
        </FigureRow>
      )}
      {notes.length > 0 && (
        <ul className="mt-4 flex flex-col gap-1 border-t border-foreground/10 pt-3 text-xs text-muted-foreground">
          {notes.slice(0, 4).map((note) => (
            <li key={note}>{note}</li>
          ))}
        </ul>
      )}
    </section>
  );
}
