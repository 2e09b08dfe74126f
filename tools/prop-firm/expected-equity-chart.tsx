/*
 * Draws the expected balance as a row of bars with dashed lines for target and drawdown, and lets
 * the reader pick out a day. equityDays supplies bars and levels on one percentage scale. A
 * transparent range input lies over the chart and turns pointer and keyboard into a bar index,
 * which decides the highlighted bar and the text above.
 */
import { type PointerEvent, useState } from "react";
import { money } from "~/tools/calculator/figures";
import { cn } from "~/ui/cn";
import { equityDays } from "./equity-days";

/**
 * The keys are the states that equityDays gives its bars.
 */
const colours = { target: "bg-buy", drawdown: "bg-sell", between: "bg-primary/40" };

/**
 * Taken from equityDays itself, so the props follow when its parameters change.
 */
type ExpectedEquityChartProps = Parameters<typeof equityDays>[0];

/** The balance of the account if every day brings the expected result. */
export function ExpectedEquityChart(props: ExpectedEquityChartProps) {
  const { bars, targetLevel, drawdownLevel } = equityDays(props);
  // An index into bars, not a day: a long challenge has a bar only every few days. Undefined means
  // that nothing is chosen, and the last bar is shown.
  const [chosen, setChosen] = useState<number>();
  const last = bars.length - 1;
  // The index may outlive a longer challenge. If bar 50 was chosen and the duration drops to 30
  // days, the last bar, 30, takes its place.
  const at = Math.min(chosen ?? last, last);
  const bar = bars[at];
  // Serves both as the visible line and as the slider's spoken value, which would otherwise be a
  // bare index.
  const text = bar ? `Day ${bar.day}: ${money(bar.value)}` : "";

  const follow = ({ clientX, currentTarget }: PointerEvent<HTMLInputElement>) => {
    const { left, width } = currentTarget.getBoundingClientRect();
    // Divides the width evenly among the bars: with 31 bars over 310 pixels, 125 pixels from the
    // left is bar 12. The right edge would give 31, one too many, hence the limit.
    setChosen(Math.min(Math.max(Math.floor(((clientX - left) / width) * bars.length), 0), last));
  };
  return (
    <section aria-labelledby="equity-heading">
      <div className="flex flex-wrap items-baseline justify-between gap-x-3">
        <h3 id="equity-heading" className="text-sm font-semibold text-foreground">
          Expected Equity Curve
        </h3>
        <p aria-hidden className="figure text-xs text-muted-foreground">
          {text}
        </p>
      </div>
      <div className="relative mt-4 h-[120px]">
        <div aria-hidden className="flex h-full items-end gap-px">
          {bars.map(({ day, height, state }, index) => (
            <span
              key={day}
              className={cn("min-w-0 flex-1 rounded-t-xs", colours[state], index === at && "brightness-125")}
              style={{ height: `${height}%` }}
            />
          ))}
        </div>
        <Level name="Target" level={targetLevel} className="text-buy" />
        <Level name="Drawdown" level={drawdownLevel} className="text-sell" />
        {/* An invisible slider, with which mouse, finger and arrow keys go through the days. */}
        <input
          type="range"
          aria-label="Day of the expected equity curve"
          aria-valuetext={text}
          min={0}
          max={last}
          value={at}
          onChange={(event) => setChosen(Number(event.target.value))}
          onPointerMove={follow}
          onPointerLeave={() => setChosen(undefined)}
          className="peer absolute inset-0 size-full cursor-crosshair opacity-0"
        />
        <span
          aria-hidden
          className="pointer-events-none absolute -inset-1 rounded-sm peer-focus-visible:ring-2 ring-ring"
        />
      </div>
    </section>
  );
}

/**
 * Placed on the same scale as the bars, so a bar touches the line when its balance equals that
 * level. It ignores the pointer, which belongs to the slider.
 */
const Level = ({ name, level, className }: { name: string; level: number; className: string }) => (
  <div
    className={cn("pointer-events-none absolute inset-x-0 border-t border-dashed border-foreground/60", className)}
    style={{ bottom: `${level}%` }}
  >
    <span className="absolute bottom-0.5 left-0 rounded-xs bg-card/85 px-1 text-10 font-semibold">{name}</span>
  </div>
);
