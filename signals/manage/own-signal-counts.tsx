import { cn } from "~/ui/cn";
import type { Signal } from "../signal";
import { countOwnSignals } from "./own-signal-list";

/** Over all signals, whatever the filters; without `signals` the figures are not known. */
export function OwnSignalCounts({ signals }: { signals: Signal[] | undefined }) {
  const counts = signals && countOwnSignals(signals);
  return (
    <dl className="grid grid-cols-4 gap-2 sm:gap-3">
      {tiles.map(([count, label, className]) => (
        <div key={count} className="flex flex-col-reverse rounded-lg border bg-card px-3 py-2.5">
          <dt className="text-xs text-muted-foreground">{label}</dt>
          <dd className={cn("text-xl leading-tight font-bold", className)}>{counts ? counts[count] : "–"}</dd>
        </div>
      ))}
    </dl>
  );
}

const tiles = [
  ["total", "Total", "text-foreground"],
  ["active", "Active", "text-primary"],
  ["wins", "Wins", "text-buy"],
  ["losses", "Losses", "text-sell"],
] as const;
