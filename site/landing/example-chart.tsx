/*
 * Draws the example trade as an SVG: two tinted zones, a dashed line for each level, and the price
 * curve in two parts. Prices and places in the list are turned into coordinates once, when the
 * module loads, and the component only puts them together.
 */
import { cn } from "~/ui/cn";
import { example, filledAt } from "./example-trade";

const width = 480;
const height = 190;
const { stop, entry, targets, prices } = example;
/**
 * Leaves 0.0005 of room beyond the outermost levels, so that their lines don't lie on the edge.
 * With a stop of 1.0812 and a last target of 1.0932 the chart spans 1.0807 to 1.0937. This relies
 * on the targets being in rising order.
 */
const [lowest, highest] = [stop - 0.0005, (targets.at(-1) ?? entry) + 0.0005];

/**
 * Spreads the prices evenly and keeps 60 units free on the right: the last of 30 prices lands at
 * 420 of 480. It needs at least two prices, or it would divide by zero.
 */
const x = (index: number) => (index / (prices.length - 1)) * (width - 60);
/**
 * SVG counts downwards, hence the subtraction from the height: `highest` gives 0, `lowest` gives
 * 190, and the entry of 1.0842 about 138.8.
 */
const y = (price: number) => height - ((price - lowest) / (highest - lowest)) * height;
const line = prices.map((price, index) => `${x(index).toFixed(1)},${y(price).toFixed(1)}`);
const last = prices.length - 1;

/** The course of the example's price past its levels. The figures are also there as text. */
export function ExampleChart() {
  // Both curves contain the point at `filledAt`, here index 8. The first slice ends with it and
  // the second starts with it, and without that overlap there would be a gap at the fill. Later
  // shapes cover earlier ones, so the zones come first and the dots last.
  return (
    <svg viewBox={`0 0 ${width} ${height}`} className="mt-4 block w-full" aria-hidden="true">
      <rect y={y(highest)} width={width} height={y(entry) - y(highest)} className="fill-buy/6" />
      <rect y={y(entry)} width={width} height={y(lowest) - y(entry)} className="fill-sell/6" />
      {targets.map((target) => (
        <LevelLine key={target} price={target} className="stroke-buy/50" />
      ))}
      <LevelLine price={stop} className="stroke-sell/60" />
      <LevelLine price={entry} className="stroke-foreground/50" />
      <polyline
        points={line.slice(0, filledAt + 1).join(" ")}
        className="fill-none stroke-muted-foreground/60"
        strokeWidth={2}
        strokeLinejoin="round"
      />
      <polyline
        points={line.slice(filledAt).join(" ")}
        className="fill-none stroke-buy"
        strokeWidth={2.5}
        strokeLinejoin="round"
        strokeLinecap="round"
      />
      <circle cx={x(filledAt)} cy={y(entry)} r={4.5} className="fill-card stroke-foreground" strokeWidth={2} />
      <circle cx={x(last)} cy={y(prices[last] ?? entry)} r={9} className="fill-buy/20" />
      <circle cx={x(last)} cy={y(prices[last] ?? entry)} r={4} className="fill-buy" />
    </svg>
  );
}

/**
 * `x1` is left out because SVG takes it as 0, which makes the line run across the full width.
 */
const LevelLine = ({ price, className }: { price: number; className: string }) => (
  <line x2={width} y1={y(price)} y2={y(price)} strokeDasharray="3 5" className={cn("stroke-1", className)} />
);
