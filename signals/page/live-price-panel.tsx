import { format } from "date-fns/format";
import { Activity } from "lucide-react";
import type { ReactNode } from "react";
import { cn } from "~/ui/cn";
import { formatSignalPrice, signedPercent } from "./format-signal-price";
import { type LivePriceInput, livePriceFigures, priceAge } from "./live-price-figures";
import { useNow } from "./use-now";

const nearPct = 0.5;

/** Where the market stands between the signal's levels. Renders nothing once the price is too old. */
export function LivePricePanel({ receivedAt, ...price }: LivePriceInput & { receivedAt: string }) {
  const age = priceAge(receivedAt, useNow());
  if (age === null) return null;
  const { toStop, toTarget, profit } = livePriceFigures(price);
  return (
    <dl className="flex min-h-9 flex-wrap items-center gap-x-5 gap-y-1 rounded-sm border border-primary/20 bg-primary/5 px-3 py-2 text-11">
      <Figure name="Live price" icon={<Activity aria-hidden className="size-3.5 animate-pulse text-primary" />}>
        <span className="text-sm font-bold text-foreground">{formatSignalPrice(price.close)}</span>
        <span className="ml-1.5 text-10 text-muted-foreground" title={format(receivedAt, "PPpp")}>
          {age <= 5 ? "live" : `${age}s ago`}
        </span>
      </Figure>
      {toStop !== null && (
        <Figure name="To SL" className={cn(toStop <= nearPct && "text-sell")}>
          {toStop.toFixed(2)}%
        </Figure>
      )}
      {toTarget !== null && (
        <Figure name="To TP" className={cn(toTarget <= nearPct && "text-buy")}>
          {toTarget.toFixed(2)}%
        </Figure>
      )}
      {profit !== null && (
        <Figure name="PnL" className={profit >= 0 ? "text-buy" : "text-sell"}>
          {signedPercent(profit)}
        </Figure>
      )}
    </dl>
  );
}

type FigureProps = { name: string; icon?: ReactNode; className?: string; children: ReactNode };

const Figure = ({ name, icon, className, children }: FigureProps) => (
  // On narrow screens the price has a line of its own.
  <div className="flex items-baseline gap-1.5 max-sm:first:basis-full">
    <dt className="flex items-center gap-1.5 self-center text-muted-foreground">
      {icon}
      {name}
    </dt>
    <dd className={cn("font-mono font-semibold text-foreground", className)}>{children}</dd>
  </div>
);
