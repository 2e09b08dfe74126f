import { profitColor } from "~/signals/signal-colors";
import { cn } from "~/ui/cn";
import { signedPercent } from "~/ui/format/percent";
import type { WeeklyEmailDraft } from "./weekly-report";

interface WeeklyReportFiguresProps {
  draft: WeeklyEmailDraft;
  /** The mail has names of its own for the last two. */
  names?: [record: string, profit: string];
}

export function WeeklyReportFigures({ draft, names: [record, profit] = ["W / L", "ROI"] }: WeeklyReportFiguresProps) {
  const figures = [
    { name: "Signals", value: draft.total_signals },
    { name: "Win Rate", value: draft.win_rate === null ? "—" : `${draft.win_rate}%` },
    {
      name: record,
      value: (
        <>
          <span className="text-buy">{draft.wins}</span> / <span className="text-sell">{draft.losses}</span>
        </>
      ),
    },
    { name: profit, value: signedPercent(draft.total_pnl), className: profitColor(draft.total_pnl) },
  ];
  return (
    <dl className="grid grid-cols-2 gap-2 sm:grid-cols-4">
      {figures.map(({ name, value, className }) => (
        <div key={name} className="flex flex-col-reverse gap-0.5 rounded-sm bg-secondary/50 px-3 py-2">
          <dt className="text-xs text-muted-foreground">{name}</dt>
          <dd className={cn("figure text-lg leading-6 font-bold text-foreground", className)}>{value}</dd>
        </div>
      ))}
    </dl>
  );
}
