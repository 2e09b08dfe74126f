/*
 * Draws the week's figures as four tiles, for the report card and for the mail preview alike, so
 * both show the same numbers under partly different labels.
 */
import { profitColor } from "~/signals/signal-colors";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { signedPercent } from "~/ui/format/percent";
import type { WeeklyEmailDraft } from "./weekly-report";

interface WeeklyReportFiguresProps {
  draft: WeeklyEmailDraft;
  /** The mail has names of its own for the last two. */
  names?: [record: string, profit: string];
}

/**
 * The default pair applies only if names is left out. A win rate of null is handed on as null,
 * since putting it into the text would print "null%".
 */
export function WeeklyReportFigures({ draft, names: [record, profit] = ["W / L", "ROI"] }: WeeklyReportFiguresProps) {
  return (
    <FigureRow className="grid-cols-2 sm:grid-cols-4">
      <FigureTile label="Signals" value={draft.total_signals} />
      <FigureTile label="Win Rate" value={draft.win_rate === null ? null : `${draft.win_rate}%`} />
      <FigureTile
        label={record}
        value={
          <span>
            <span className="text-buy">{draft.wins}</span> / <span className="text-sell">{draft.losses}</span>
          </span>
        }
      />
      <FigureTile label={profit} value={signedPercent(draft.total_pnl)} className={profitColor(draft.total_pnl)} />
    </FigureRow>
  );
}
