import { Bar, BarChart, ReferenceLine, Tooltip, XAxis, YAxis } from "recharts";
import { cn } from "~/ui/cn";
import { axisTicks } from "./axis-ticks";
import { axisLine, axisText, ChartTip, chartClass } from "./chart-look";
import { extremesInWords } from "./extremes-in-words";

export interface SignedBar {
  label: string;
  value: number;
}

export interface SignedBarChartProps {
  /** Names the chart to screen readers. */
  name: string;
  bars: readonly SignedBar[];
  /** What the bars stand for, one each: "closed signals". */
  counted: string;
  /** Follows each number at the axis. */
  unit?: string;
  write: (value: number) => string;
}

/**
 * Gains rise above the zero line and losses hang below it, so that they can be told apart without their colours. A
 * finger, the mouse and the arrow keys go through the bars one by one.
 */
export function SignedBarChart({ name, bars, counted, unit, write }: SignedBarChartProps) {
  const ticks = axisTicks(bars.map(({ value }) => value));
  return (
    <BarChart
      responsive
      data={bars.map((bar) => ({ ...bar, fill: `hsl(var(--${bar.value >= 0 ? "buy" : "sell"}))` }))}
      aria-label={name}
      desc={`${bars.length} ${counted}. ${extremesInWords(bars, write)}`}
      margin={{ top: 4, right: 0, bottom: 0, left: 0 }}
      barCategoryGap="12%"
      className={chartClass}
    >
      <XAxis dataKey="label" tick={axisText} tickLine={false} axisLine={false} minTickGap={28} height={20} />
      <YAxis
        domain={[ticks[0] ?? 0, ticks.at(-1) ?? 1]}
        ticks={ticks}
        interval={0}
        tick={axisText}
        unit={unit}
        tickLine={false}
        axisLine={false}
        width="auto"
      />
      <ReferenceLine y={0} stroke={axisLine} />
      <Tooltip
        content={({ active, payload }) => {
          const bar = payload[0]?.payload as SignedBar | undefined;
          if (!active || !bar) return null;
          return (
            <ChartTip>
              {bar.label}{" "}
              <strong className={cn("figure ml-1", bar.value >= 0 ? "text-buy" : "text-sell")}>
                {write(bar.value)}
              </strong>
            </ChartTip>
          );
        }}
        cursor={{ fill: "hsl(var(--muted-foreground) / 0.15)" }}
        isAnimationActive={false}
      />
      {/* Even the smallest value is drawn as a visible bar. */}
      <Bar dataKey="value" minPointSize={3} radius={1} isAnimationActive={false} />
    </BarChart>
  );
}
