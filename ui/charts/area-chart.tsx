import { useId } from "react";
import { Area, CartesianGrid, ReferenceLine, AreaChart as Surface, Tooltip, XAxis, YAxis } from "recharts";
import { plainPercent } from "~/ui/format/percent";
import { axisTicks } from "./axis-ticks";
import { axisLine, axisText, ChartTip, chartClass } from "./chart-look";
import { extremesInWords } from "./extremes-in-words";

export interface AreaPoint {
  /** Stands below the axis. */
  label: string;
  /** In percent. */
  value: number;
  /** What the tooltip calls the point, where that may be longer. */
  heading?: string;
}

type ChartColor = "buy" | "sell" | "warning";

interface AreaChartProps {
  points: readonly AreaPoint[];
  /** What the values are: "Cumulative P&L". */
  name: string;
  color: ChartColor;
  /** Dashed lines across the chart, each with its name. */
  marks?: readonly { value: number; name: string; color: ChartColor }[];
}

const percent = (value: number) => plainPercent(value, 2);

/**
 * A smooth curve over its zero line, or below it. Fills its box, whose height the caller gives; fetched with `late`,
 * since it brings the chart package.
 */
export function AreaChart({ points, name, color, marks = [] }: AreaChartProps) {
  const fill = useId();
  const ticks = axisTicks(points.map(({ value }) => value));
  const labelOf = (at: number) => points[at]?.label ?? "";
  const stroke = `hsl(var(--${color}))`;
  return (
    <Surface
      responsive
      data={points.map(({ value }, at) => ({ at, value }))}
      aria-label={name}
      desc={extremesInWords(points, percent)}
      margin={{ top: 8, right: 8, bottom: 2, left: 4 }}
      className={chartClass}
    >
      <defs>
        <linearGradient id={fill} x1="0" y1="0" x2="0" y2="1">
          <stop offset="0%" stopColor={stroke} stopOpacity={0.35} />
          <stop offset="100%" stopColor={stroke} stopOpacity={0.02} />
        </linearGradient>
      </defs>
      <CartesianGrid vertical={false} stroke={axisLine} strokeDasharray="3 3" />
      <XAxis
        dataKey="at"
        // Points of one day share a label.
        ticks={points.flatMap(({ label }, at) => (at > 0 && label === labelOf(at - 1) ? [] : [at]))}
        tickFormatter={labelOf}
        tick={axisText}
        tickLine={false}
        axisLine={false}
        minTickGap={28}
        tickMargin={6}
        height={22}
      />
      <YAxis
        domain={[ticks[0] ?? 0, ticks.at(-1) ?? 1]}
        ticks={ticks}
        interval={0}
        tick={axisText}
        tickFormatter={(value: number) => `${value}%`}
        tickLine={false}
        axisLine={false}
        width="auto"
      />
      <ReferenceLine y={0} stroke="hsl(var(--muted-foreground))" strokeOpacity={0.6} />
      <Area
        type="monotone"
        dataKey="value"
        stroke={stroke}
        strokeWidth={2}
        fill={`url(#${fill})`}
        isAnimationActive={false}
      />
      {marks.map((mark) => (
        <ReferenceLine
          key={mark.value}
          y={mark.value}
          stroke={`hsl(var(--${mark.color}))`}
          strokeDasharray="4 4"
          label={{ ...axisText, value: mark.name, position: "insideBottomLeft" }}
        />
      ))}
      <Tooltip
        cursor={{ stroke: "hsl(var(--muted-foreground))", strokeDasharray: "3 3" }}
        isAnimationActive={false}
        content={({ active, label }) => {
          const point = points[Number(label)];
          if (!active || !point) return null;
          return (
            <ChartTip>
              {point.heading ?? point.label}
              <br />
              {name} <strong className="figure ml-1 text-foreground">{percent(point.value)}</strong>
            </ChartTip>
          );
        }}
      />
    </Surface>
  );
}
