/*
 * Draws a trade as a bar with the entry dividing a stop zone from a target zone, and the figures
 * above and below it. All shares and positions come from priceTrackLayout as percentages; this
 * code only turns them into widths, offsets and colours. Prices rise from left to right, so a buy
 * and a sell swap the sides of the two zones.
 */
import { cn } from "~/ui/cn";
import { signedPercent } from "~/ui/format/percent";
import { decimalsOf, groupedPrice, roundPrice } from "~/ui/format/prices";
import { profitColor } from "../signal-colors";
import { EntryRow } from "./entry-row";
import { type PriceTrackInput, priceTrackLayout } from "./price-track-layout";

/**
 * A zone's label is coloured by text on the pale ground and by onFill once the zone is completely
 * filled.
 */
const looks = {
  target: { label: "TP", text: "text-buy", zone: "bg-buy/20", fill: "bg-buy", onFill: "text-buy-foreground" },
  stop: { label: "SL", text: "text-sell", zone: "bg-sell/20", fill: "bg-sell", onFill: "text-sell-foreground" },
};

/**
 * The keys are the values of going, so a new value there needs a colour here.
 */
const goingColour = { well: "text-buy", badly: "text-sell", nowhere: "text-foreground" };

interface SignalPriceTrackProps extends PriceTrackInput {
  /** The profit so far, in percent. */
  profit: number | null;
  /** Reward for each unit risked. */
  ratio: string;
}

/** Where the price stands between stop loss, entry and first target. */
export function SignalPriceTrack({ profit, ratio, ...track }: SignalPriceTrackProps) {
  const { split, fill, marker, isOpen, going } = priceTrackLayout(track);
  // The entry sets the decimals for every price on the track, so the figures line up. An entry
  // without decimals still gets two.
  const decimals = Math.max(2, decimalsOf(roundPrice(track.entry)));
  const price = (level: number) => groupedPrice(level, decimals);
  // Must match the order that split assumes: the left zone is the stop for a buy and the target
  // for a sell.
  const [left, right] = track.direction === "buy" ? (["stop", "target"] as const) : (["target", "stop"] as const);
  const levels = { stop: track.stopLoss, target: track.takeProfit };
  // A buy at 100 with its stop at 90 and target at 120 risks 10 for 20, so split is 33.3 and the
  // zones take 33.3 and 66.7 percent.
  const widths = { left: split, right: 100 - split };

  // The fill hangs on the edge next to the entry and grows outwards, so it is anchored right in
  // the left zone and left in the right one. In the example above, a price of 110 fills half the
  // target zone. A zone of 15 percent or less gets no label. A closed trade keeps the label even
  // at 100 percent.
  const zone = (side: "left" | "right") => {
    const kind = side === "left" ? left : right;
    const look = looks[kind];
    return (
      <span
        className={cn("absolute inset-y-0 overflow-hidden", look.zone, side === "left" ? "left-0" : "right-0")}
        style={{ width: `${widths[side]}%` }}
      >
        <span
          className={cn(
            "absolute inset-y-0 transition-[width] duration-500 ease-out",
            look.fill,
            side === "left" ? "right-0" : "left-0",
          )}
          style={{ width: `${fill[kind]}%` }}
        />
        {/* Hidden when the price comes close to the level and would cover it. */}
        {widths[side] > 15 && !(isOpen && fill[kind] > 70) && (
          <span
            className={cn(
              "absolute inset-y-0 flex items-center text-10 leading-none font-semibold",
              fill[kind] === 100 ? look.onFill : look.text,
              side === "left" ? "left-1.5" : "right-1.5",
            )}
          >
            {look.label}
          </span>
        )}
      </span>
    );
  };

  // Called with left and right below, so each price stands under its own end of the bar.
  const level = (kind: "target" | "stop") => (
    <span className={cn("font-medium", looks[kind].text)}>
      {looks[kind].label} <span className="figure font-semibold">{price(levels[kind])}</span>
    </span>
  );

  // The marker lies outside the clipped box because it is taller than the bar. The bar is hidden
  // from screen readers, which get the prices as text instead.
  return (
    <div className="space-y-1.5">
      <EntryRow
        entry={price(track.entry)}
        now={profit === null ? null : { caption: "P&L", figure: signedPercent(profit), className: profitColor(profit) }}
      />
      <div className="flex items-baseline justify-between gap-2 text-xs text-muted-foreground">
        <span>Risk:Reward 1:{ratio}</span>
        {isOpen && track.currentPrice ? (
          <span className={cn("figure text-xs font-semibold", goingColour[going])}>
            <span className="sr-only">Current price </span>
            {price(track.currentPrice)}
          </span>
        ) : null}
      </div>
      <div className="relative h-3.5" aria-hidden>
        <div className="absolute inset-0 overflow-hidden rounded-sm">
          {zone("left")}
          {zone("right")}
          {isOpen && (
            <span className="absolute inset-y-0 w-0.5 -translate-x-1/2 bg-primary" style={{ left: `${split}%` }} />
          )}
        </div>
        {marker !== null && (
          <span
            className="absolute -inset-y-0.5 w-1 -translate-x-1/2 rounded-full bg-foreground ring-2 ring-card transition-[left] duration-500 ease-out"
            style={{ left: `${marker}%` }}
          />
        )}
      </div>
      <div className="flex justify-between gap-2 text-xs">
        {level(left)}
        {level(right)}
      </div>
    </div>
  );
}
