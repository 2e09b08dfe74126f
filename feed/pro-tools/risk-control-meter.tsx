/*
 * Shows how much of the account the running trades would put at risk, as a bar, a percentage and
 * four small figures. Signals and settings go into `openRisk`, whose level picks the colours and
 * whether a warning stands below. With 1% per trade and a limit of 5%, three running trades fill
 * the bar to 60% and stay calm, four reach 80% and warn, and five reach the limit.
 */
import { Shield, TrendingDown } from "lucide-react";
import { useActionableSignals } from "~/feed/actionable/use-actionable-signals";
import { cn } from "~/ui/cn";
import { dollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { Progress } from "~/ui/progress";
import { openRisk } from "./trade-figures";
import { useProTraderSettings } from "./trader-settings";

/**
 * One entry for each level that `openRisk` can return. The `*:` classes colour the child of the
 * progress element, which is the moving bar, and not its track.
 */
const looks = {
  calm: { line: "bg-border", icon: "text-muted-foreground", figure: "text-foreground", bar: "*:bg-buy" },
  warning: { line: "bg-warning", icon: "text-warning", figure: "text-warning", bar: "*:bg-warning" },
  danger: { line: "bg-sell", icon: "text-sell", figure: "text-sell", bar: "*:bg-sell" },
};

/** What the feed's running trades would put on the account, against the most that its owner allows. */
export function RiskControlMeter() {
  const { settings } = useProTraderSettings();
  const { signals, isLoading, error } = useActionableSignals("all", 50);
  // After an error the list is taken as empty, so that signals left from an earlier answer don't
  // set the colours or the warning.
  const { trades, amount, percent, usage, level } = openRisk(error ? [] : signals, settings);
  // Figures that depend on the signals become a dash while these are loading or have failed, since
  // a 0 would read as "nothing at risk". The two limits come from the settings and need no such
  // guard.
  const known = (figure: string | number) => (isLoading || error ? "—" : figure);
  const look = looks[level];
  const cells = [
    ["Open", known(dollars(amount, 0))],
    ["Trades", known(trades)],
    ["/Trade", `${settings.riskPerTrade}%`],
    ["Max", `${settings.maxOpenRisk}%`],
  ];
  return (
    <div className="relative space-y-2.5 overflow-hidden rounded-sm border p-3">
      <div aria-hidden className={cn("absolute inset-x-0 top-0 h-0.5", look.line)} />
      <div className="flex items-center gap-2.5">
        <Shield className={cn("size-4 shrink-0", look.icon)} aria-hidden />
        <Progress value={usage} aria-label="Open risk" className={look.bar} />
        <span className={cn("figure text-xl leading-6 font-bold", look.figure)}>{known(plainPercent(percent, 1))}</span>
      </div>
      <dl className="grid grid-cols-4 gap-1.5">
        {cells.map(([label, value]) => (
          <div key={label} className="flex min-w-0 flex-col-reverse text-center">
            <dt className="text-10 text-muted-foreground">{label}</dt>
            <dd className="figure truncate text-xs font-semibold text-foreground">{value}</dd>
          </div>
        ))}
      </dl>
      {level !== "calm" && (
        <p className={cn("flex items-center justify-center gap-1.5 text-xs font-medium", look.icon)}>
          <TrendingDown className="size-3.5" aria-hidden />
          {level === "danger" ? "Risk limit reached" : "Approaching limit"}
        </p>
      )}
    </div>
  );
}
