import { ArrowUpRight } from "lucide-react";
import type { ReactNode } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { DirectionBadge } from "~/signals/direction-badge";
import type { Signal } from "~/signals/signal";
import { signalEntry } from "~/signals/signal-levels";
import { Button } from "~/ui/button";
import { fixedPrice } from "~/ui/format/prices";

interface PositionRowProps {
  signal: Pick<Signal, "id" | "asset" | "direction" | "entry_price" | "fill_price" | "stop_loss" | "take_profit_1">;
  provider: string | null;
  /** "Saved 3 hours ago" */
  time: string;
  status?: ReactNode;
  /** The user got in while the trade ran. */
  hasOwnEntry?: boolean;
  /** Stands beside the way to the signal. */
  action?: ReactNode;
}

/** A signal with its levels, as the portfolio lists what may still be acted on. */
export function PositionRow({ signal, provider, time, status, hasOwnEntry, action }: PositionRowProps) {
  const levels = [
    [hasOwnEntry ? "Tracked at" : "Entry", signalEntry(signal), "text-foreground"],
    ["SL", signal.stop_loss, "text-sell"],
    ["TP", signal.take_profit_1, "text-buy"],
  ] as const;
  return (
    <div className="flex flex-col gap-1.5 px-3 py-2.5">
      <div className="flex items-center gap-2">
        <span className="truncate font-mono text-xs font-bold text-foreground">{signal.asset}</span>
        <DirectionBadge direction={signal.direction} hasIcon />
        {status}
        <div className="-my-1 ml-auto flex pointer-coarse:-my-2 pointer-coarse:*:size-10">
          <Button asChild variant="ghost" size="icon-sm">
            <LocaleLink to={`/signals/${signal.id}`} aria-label={`Open ${signal.asset}`}>
              <ArrowUpRight aria-hidden />
            </LocaleLink>
          </Button>
          {action}
        </div>
      </div>
      <dl className="flex justify-between gap-2 text-xs sm:grid sm:max-w-lg sm:grid-cols-3">
        {levels.map(([name, price, color]) => (
          <div key={name} className="flex gap-1.5">
            <dt className="text-muted-foreground">{name}</dt>
            <dd className={`figure font-semibold ${color}`}>{price ? fixedPrice(price) : "-"}</dd>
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
