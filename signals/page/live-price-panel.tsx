import { Activity } from "lucide-react";
import type { ReactNode } from "react";
import { useNow } from "~/core/use-now";
import { cn } from "~/ui/cn";
import { exactTime } from "~/ui/format/dates";
import { plainPercent, signedPercent } from "~/ui/format/percent";
import { type EntryDistance, neededMove } from "../entry-distance";
import { formatSignalPrice } from "../format-signal-price";
import { profitColor } from "../signal-colors";
import { type LivePriceInput, livePriceFigures, priceAge } from "./live-price-figures";

const nearPct = 0.5;

interface LivePricePanelProps extends LivePriceInput {
  receivedAt: string;
  /** How far the market is from the entry; null once that was reached. */
  toEntry: EntryDistance | null;
}

/** Where the market stands between the signal's levels. Renders nothing once the price is too old. */
export function LivePricePanel({ receivedAt, toEntry, ...price }: LivePricePanelProps) {
  const age = priceAge(receivedAt, useNow());
  if (age === null) return null;
  const { toStop, toTarget, profit } = livePriceFigures(price);
  return (
    <dl className="flex min-h-15.5 flex-wrap gap-x-6 gap-y-2 rounded-sm border border-primary/20 bg-primary/5 px-3 py-2">
      <Figure
        name="Live price"
        icon={<Activity aria-hidden className="size-3 animate-pulse text-primary" />}
        // On narrow screens the price has a line of its own.
        className="max-sm:basis-full"
      >
        <span className="text-sm">{formatSignalPrice(price.close)}</span>
        <span
          // As wide as its longest text, so that what stands beside it doesn't move.
          className="ml-1.5 inline-block min-w-10 font-sans text-10 font-normal tracking-normal [word-spacing:normal] text-muted-foreground"
          title={exactTime(receivedAt)}
        >
          {age <= 5 ? "live" : `${age}s ago`}
        </span>
      </Figure>
      {toStop !== null && (
        <Figure name="To SL" className={cn("text-lg", toStop <= nearPct && "text-sell")}>
          {plainPercent(toStop, 2)}
        </Figure>
      )}
      {toTarget !== null && (
        <Figure name="To TP" className={cn("text-lg", toTarget <= nearPct && "text-buy")}>
          {plainPercent(toTarget, 2)}
        </Figure>
      )}
      {toEntry && (
        <Figure name={neededMove(toEntry)} className={deciding}>
          {toEntry.label}
        </Figure>
      )}
      {profit !== null && (
        <Figure name="PnL" className={cn(deciding, profitColor(profit))}>
          {signedPercent(profit)}
        </Figure>
      )}
    </dl>
  );
}

const deciding = "ml-auto items-end text-2xl";

type FigureProps = { name: string; icon?: ReactNode; className?: string; children: ReactNode };

const Figure = ({ name, icon, className, children }: FigureProps) => (
  <div className={cn("flex flex-col justify-between text-foreground", className)}>
    <dt className="flex items-center gap-1 text-10 text-muted-foreground">
      {icon}
      {name}
    </dt>
    <dd className="figure leading-tight font-bold">{children}</dd>
  </div>
);
