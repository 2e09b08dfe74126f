/*
 * Draws one signal as a compact row: asset, direction and status at the top, then the price
 * levels, then who published it and when. The levels are gathered in a list first, so that the
 * grid and its dashes for missing prices are written once. The price steers the layout: left out,
 * the row has no current level and no profit, while null keeps both places and shows that the
 * value is unknown.
 */
import { ArrowUpRight } from "lucide-react";
import type { ReactNode } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { DirectionBadge } from "~/signals/direction-badge";
import { runningProfit } from "~/signals/profit";
import type { Signal } from "~/signals/signal";
import { profitColor } from "~/signals/signal-colors";
import { signalEntry } from "~/signals/signal-levels";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { signedPercent } from "~/ui/format/percent";
import { priceText } from "~/ui/format/prices";

interface PositionRowProps {
  /**
   * Just the fields that the row reads, so that both a tracked signal and the signal nested in a
   * bookmark fit. A field added here must also be selected by readTracked and readSavedSignals.
   */
  signal: Pick<Signal, "id" | "asset" | "direction" | "entry_price" | "fill_price" | "stop_loss" | "take_profit_1">;
  /**
   * Null is shown as "Unknown".
   */
  provider: string | null;
  /** "Saved 3 hours ago" */
  time: string;
  status?: ReactNode;
  /** The user got in while the trade ran. */
  hasOwnEntry?: boolean;
  /** The market's price, for a running trade. */
  price?: number | null;
  /** A further button beside the link to the signal. */
  action?: ReactNode;
}

/** A signal with its levels, as the portfolio lists what may still be acted on. */
export function PositionRow({ signal, provider, time, status, hasOwnEntry, price, action }: PositionRowProps) {
  const entry = signalEntry(signal);
  const { stop_loss: stop, take_profit_1: target } = signal;
  // The names double as React keys, so they must differ within a row. The order is the reading
  // order of the grid, which has two columns when narrow and four when wide.
  const levels: [name: string, price: number | null, color: string][] = [
    [hasOwnEntry ? "Tracked at" : "Entry", entry, "text-foreground"],
    ["SL", stop, "text-sell"],
    ["TP", target, "text-buy"],
  ];
  // Tests for undefined rather than for a falsy value: null still adds the fourth level, shown as
  // "-", so the row keeps its columns while a price is missing.
  if (price !== undefined) levels.push(["Now", price, "text-foreground"]);
  // Both prices are needed for a percentage. A missing one, or a 0, gives null here instead of a
  // made-up profit.
  const profit = price && entry ? runningProfit(signal.direction, entry, price) : null;
  return (
    <div className="@container flex flex-col gap-1.5 px-3 py-2.5">
      <div className="flex items-center gap-2">
        <div className="flex min-w-0 flex-wrap items-center gap-x-2 gap-y-1">
          <span className="truncate font-mono text-xs font-bold text-foreground">{signal.asset}</span>
          <DirectionBadge direction={signal.direction} hasIcon />
          {status}
        </div>
        {price !== undefined && (
          <span className={cn("figure ml-auto text-sm font-bold", profitColor(profit))}>{signedPercent(profit)}</span>
        )}
        <div
          className={cn("-my-1 flex pointer-coarse:-my-2 pointer-coarse:*:size-10", price === undefined && "ml-auto")}
        >
          <Button asChild variant="ghost" size="icon-sm">
            <LocaleLink to={`/signals/${signal.id}`} aria-label={`Open ${signal.asset}`}>
              <ArrowUpRight aria-hidden />
            </LocaleLink>
          </Button>
          {action}
        </div>
      </div>
      {/* All rows have the same columns, as long as no price needs more room. */}
      <dl className="grid grid-cols-[minmax(max-content,1fr)_1fr] gap-x-3 gap-y-1 text-xs @lg:max-w-xl @lg:grid-cols-[minmax(max-content,1.4fr)_repeat(3,minmax(max-content,1fr))]">
        {levels.map(([name, price, color]) => (
          <div key={name} className="flex gap-1.5">
            <dt className="text-muted-foreground">{name}</dt>
            <dd className={`figure font-semibold ${color}`}>{price ? priceText(price, 5) : "-"}</dd>
          </div>
        ))}
      </dl>
      <p className="flex justify-between gap-2 text-xs text-muted-foreground">
        <span className="truncate">by {provider || "Unknown"}</span>
        <span className="shrink-0">{time}</span>
      </p>
    </div>
  );
}
