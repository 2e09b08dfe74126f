/*
 * Shows the example trade as a signal card: provider, pair, current price, chart, and a row with
 * all levels. The numbers come from the same `example` object that the chart reads, so card and
 * curve agree. The provider, the order details and the badge for the reached target are fixed
 * text, though, and have to be kept in step with the data by hand.
 */
import { TrendingUp } from "lucide-react";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { VerifiedMark } from "~/ui/verified-mark";
import { ExampleChart } from "./example-chart";
import { example, priceText } from "./example-trade";

/**
 * One pip is 0.0001 here, which suits a pair quoted to four decimals such as EUR/USD. Rounding
 * removes the floating-point remainder: from 1.0842 to 1.0889 gives 47. The direction is lost, so
 * the caller has to write the sign itself.
 */
const pips = (from: number, to: number) => Math.round(Math.abs(to - from) * 10_000);

/** A made-up trade, drawn like real ones. It says so, or people would take it for a result. */
export function ExampleSignal() {
  const { entry, stop, targets, prices } = example;
  // The last price counts as the current one. If the list were empty, the entry would stand in and
  // the gain would be 0 pips.
  const now = prices.at(-1) ?? entry;
  // Several fixed parts hold only for the present data. The plus sign needs a last price above the
  // entry, and "Target 1 reached" fits because the prices pass 1.0872 but stay below 1.0902. The
  // five columns at the bottom are the stop, the entry and three targets, so another target needs
  // another column.
  return (
    <figure>
      <Card
        data-example-signal
        className="relative overflow-hidden bg-background shadow-2xl shadow-black/10 dark:shadow-black/60"
      >
        <span aria-hidden className="absolute inset-y-0 left-0 w-1 bg-buy" />
        <div className="flex items-center gap-2.5 px-5 pt-4">
          <span
            aria-hidden
            className="flex size-8 shrink-0 items-center justify-center rounded-full bg-secondary text-xs font-medium"
          >
            NF
          </span>
          <p className="flex min-w-0 items-center gap-1 text-xs font-medium">
            <span className="truncate">Northline FX</span>
            <VerifiedMark />
          </p>
          <Badge variant="success" className="ml-auto">
            <span aria-hidden className="size-1.5 rounded-full bg-buy" />
            Target 1 reached
          </Badge>
        </div>
        <div className="flex items-end justify-between gap-3 px-5 pt-4">
          <div>
            <p className="flex items-center gap-2">
              <span className="text-xl font-bold tracking-tight">EUR/USD</span>
              <Badge variant="buy">
                <TrendingUp aria-hidden className="size-3" />
                BUY
              </Badge>
            </p>
            <p className="mt-1 text-xs text-muted-foreground">Limit order · 1 h chart · 1% risk</p>
          </div>
          <div className="text-right">
            <p className="figure text-xl font-semibold">{priceText(now)}</p>
            <p className="mt-1 figure text-xs font-medium text-buy">+{pips(entry, now)} pips</p>
          </div>
        </div>
        <ExampleChart />
        <dl className="grid grid-cols-5 divide-x border-t text-center">
          <Level name="Stop" price={stop} className="text-sell" />
          <Level name="Entry" price={entry} />
          {targets.map((target, index) => (
            <Level key={target} name={`Target ${index + 1}`} price={target} className="text-buy" />
          ))}
        </dl>
      </Card>
      <figcaption className="mt-3 text-center text-xs text-muted-foreground">
        An example. Real signals can, and do, end at their stop.
      </figcaption>
    </figure>
  );
}

/**
 * Formats the price itself with `priceText`, so all levels show four decimals like the large price
 * above them.
 */
const Level = ({ name, price, className }: { name: string; price: number; className?: string }) => (
  <div className="py-2.5">
    <dt className="text-10 text-muted-foreground">{name}</dt>
    <dd className={cn("mt-0.5 figure text-xs font-medium", className)}>{priceText(price)}</dd>
  </div>
);
