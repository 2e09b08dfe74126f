/*
 * Draws one or more series as curves over a shared value axis. The chart package gets only the
 * index of each point; labels, values and the tooltip are looked up in `points` by that index. The
 * ticks are computed first, since they also set the axis's range, and the same props are put into
 * words as the chart's description.
 */
import { useId } from "react";
import { Area, CartesianGrid, ReferenceLine, AreaChart as Surface, Tooltip, XAxis, YAxis } from "recharts";
import { axisTicks } from "./axis-ticks";
import { type ChartColor, chartColor } from "./chart-color";
import { axisLine, axisText, chartClass, tipOver, WithLegend } from "./chart-look";
import { type ChartPoint, type SeriesChartProps, seriesInWords, valueAt } from "./series";

/**
 * Marks are keyed by their value, so no two may share one.
 */
export interface AreaChartProps<Point extends ChartPoint> extends SeriesChartProps<Point> {
  /** Dashed lines across the chart, each with its name. */
  marks?: readonly { value: number; name: string; color: ChartColor }[];
}

/**
 * A smooth curve with a filled area down or up to zero, or several curves without a fill. It fills its box, whose
 * height the caller gives. Fetch it with `late`, since it brings the chart package.
 */
export function AreaChart<Point extends ChartPoint>({ marks = [], ...chart }: AreaChartProps<Point>) {
  // `chart` keeps all props but `marks`, because the description and the tooltip need them whole.
  // Axis numbers are written like the values unless the caller gives a shorter form.
  const { name, points, series, write, writeTick = write } = chart;
  // An id in SVG holds for the whole page: with a fixed one, a second chart could be filled with
  // the first one's gradient.
  const fill = useId();
  // The first and last tick become the axis's range, so values 3 and 26.82 give 0, 10, 20, 30 and
  // an axis from 0 to 30. Without points the ticks are 0 and 1. Marks don't widen the range, and
  // Recharts by default leaves out a reference line beyond it.
  const ticks = axisTicks(points.flatMap((point) => series.map((one) => valueAt(point, one))));
  // Labels may repeat, so the index is the position on the axis and this turns it back into text.
  // Labels Mon, Mon, Tue get ticks at 0 and 2 only, while all three points keep their own place
  // and tooltip.
  const labelOf = (at: number) => points[at]?.label ?? "";
  return (
    <WithLegend series={series}>
      <Surface
        responsive
        data={points.map((_, at) => ({ at }))}
        aria-label={name}
        desc={seriesInWords(chart)}
        margin={{ top: 8, right: 8, bottom: 2, left: 4 }}
        className={chartClass}
      >
        <CartesianGrid vertical={false} stroke={axisLine} strokeDasharray="3 3" />
        <XAxis
          dataKey="at"
          // Neighbouring points with the same label, such as those of one day, get a single tick.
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
          tickFormatter={writeTick}
          tickLine={false}
          axisLine={false}
          width="auto"
        />
        <ReferenceLine y={0} stroke="hsl(var(--muted-foreground))" strokeOpacity={0.6} />
        {series.map((one) => (
          <Area
            key={one.key}
            type="monotone"
            dataKey={({ at }: { at: number }) => valueAt(points[at] as Point, one)}
            stroke={chartColor(one.color)}
            strokeWidth={2}
            fill={series.length > 1 ? "none" : `url(#${fill})`}
            isAnimationActive={false}
          />
        ))}
        {series.slice(0, 1).map(({ color }) => (
          <linearGradient key={color} id={fill} x1="0" y1="0" x2="0" y2="1">
            <stop offset="0%" stopColor={chartColor(color)} stopOpacity={0.35} />
            <stop offset="100%" stopColor={chartColor(color)} stopOpacity={0.02} />
          </linearGradient>
        ))}
        {marks.map((mark) => (
          <ReferenceLine
            key={mark.value}
            y={mark.value}
            stroke={chartColor(mark.color)}
            strokeDasharray="4 4"
            label={{ ...axisText, value: mark.name, position: "insideBottomLeft" }}
          />
        ))}
        <Tooltip
          cursor={{ stroke: "hsl(var(--muted-foreground))", strokeDasharray: "3 3" }}
          isAnimationActive={false}
          content={tipOver(chart)}
        />
      </Surface>
    </WithLegend>
  );
}
