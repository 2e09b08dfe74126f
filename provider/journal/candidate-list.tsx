/*
 * Draws signals as a scrolling radio group in which one can be chosen. The choice isn't kept here:
 * `chosen` comes from the parent, and picking a row only reports its id through `onChoose`, so the
 * mark moves once the parent passes the new id back. The rows appear in the order of `signals`.
 */
import { Check } from "lucide-react";
import { useId } from "react";
import { OutcomeBadge } from "~/journal/outcome-badge";
import { DirectionIcon } from "~/signals/direction-icon";
import { directionColor } from "~/signals/signal-colors";
import { timeAgo } from "~/ui/format/dates";
import { signedPercent } from "~/ui/format/percent";
import type { ClosedSignal } from "./journal-entries";

interface CandidateListProps {
  signals: ClosedSignal[];
  /** Id of a signal, or nothing. */
  chosen: string;
  /**
   * Gets the id of the newly picked row. A click on the row that is already checked changes
   * nothing and so doesn't call it.
   */
  onChoose: (id: string) => void;
}

export function CandidateList({ signals, chosen, onChoose }: CandidateListProps) {
  // The radios share this name, which makes them one group for the arrow keys. Being unique to the
  // instance, it keeps a second list on the page from unchecking this one.
  const group = useId();
  return (
    <div
      role="radiogroup"
      aria-label="Available signals"
      className="relative max-h-50 divide-y overflow-y-auto overscroll-contain rounded-md border"
    >
      {signals.map(({ id, asset, direction, result, pnl_percentage: profit, created_at }) => (
        <label
          key={id}
          className="relative flex flex-col gap-1 px-3 py-2 ring-ring transition-colors ring-inset hover:bg-muted/40 has-checked:bg-primary/10 has-focus-visible:ring-2"
        >
          <input
            type="radio"
            name={group}
            checked={id === chosen}
            onChange={() => onChoose(id)}
            className="absolute inset-0 cursor-pointer opacity-0"
          />
          <span className="flex items-center gap-2">
            <span className={directionColor(direction)}>
              <DirectionIcon direction={direction} className="size-3.5" />
              <span className="sr-only">{direction}</span>
            </span>
            <span className="font-mono text-xs font-semibold text-foreground">{asset}</span>
            <OutcomeBadge result={result} />
            {id === chosen && <Check aria-hidden className="ml-auto size-4 text-primary" />}
          </span>
          <span className="flex justify-between gap-2 text-xs text-muted-foreground">
            <span>
              P&L: <span className="figure">{profit === null ? "—" : signedPercent(profit)}</span>
            </span>
            <span>{timeAgo(created_at)}</span>
          </span>
        </label>
      ))}
    </div>
  );
}
