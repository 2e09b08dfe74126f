import { Bar, CartesianGrid, BarChart as Surface, Tooltip, XAxis, YAxis } from "recharts";
import { axisTicks } from "./axis-ticks";
import { type ChartColor, chartColor } from "./chart-color";
import { axisLine, axisText, chartClass, tipOver, WithLegend } from "./chart-look";
import { type ChartPoint, type Series, type SeriesChartProps, seriesInWords, valueAt } from "./series";

export interface BarPoint extends ChartPoint {
  /** The colour of this point's bar, where the bars of one series differ. */
  color?: ChartColor;
}

interface BarSeries<Point> extends Series<Point> {
  /** Measured at an axis of its own at the right, for numbers of another size. Sideways bars have only one axis. */
  isRight?: boolean;
}

export interface BarChartProps<Point extends BarPoint> extends SeriesChartProps<Point> {
  series: readonly BarSeries<Point>[];
  /** Draws the bars from left to right and below each other, with room for long labels. */
  isSideways?: boolean;
}

/**
 * Bars that are compared with each other, side by side where there are several series. The chart fills its box, whose
 * height the caller gives. Fetch it with `late`, since it brings the chart package.
 */
export function BarChart<Point extends BarPoint>({ isSideways = false, ...chart }: BarChartProps<Point>) {
  const { name, points, series, write, writeTick = write } = chart;
  const valueAxis = (measured: readonly BarSeries<Point>[]) => {
    const ticks = axisTicks(points.flatMap((point) => measured.map((one) => valueAt(point, one))));
    return {
      type: "number",
      domain: [ticks[0] ?? 0, ticks.at(-1) ?? 1],
      ticks,
      interval: 0,
      tickFormatter: measured[0]?.write ?? writeTick,
      ...plainAxis,
    } as const;
  };
  const labels = {
    type: "category",
    dataKey: "at",
    tickFormatter: (at: number) => points[at]?.label ?? "",
    ...plainAxis,
  } as const;
  const right = isSideways ? [] : series.filter((one) => one.isRight);
  const left = series.filter((one) => !right.includes(one));
  return (
    <WithLegend series={series}>
      <Surface
        responsive
        layout={isSideways ? "vertical" : "horizontal"}
        data={points.map(({ color }, at) => ({ at, ...(color && { fill: chartColor(color) }) }))}
        aria-label={name}
        desc={seriesInWords(chart)}
        // Below sideways bars, the axis's last number is wider than the space up to the edge.
        margin={{ top: 8, right: isSideways ? 16 : 8, bottom: 2, left: 4 }}
        barCategoryGap="20%"
        barGap={2}
        className={chartClass}
      >
        <CartesianGrid vertical={isSideways} horizontal={!isSideways} stroke={axisLine} strokeDasharray="3 3" />
        {isSideways ? (
          <>
            <XAxis {...valueAxis(left)} height={22} />
            <YAxis yAxisId="left" {...labels} interval={0} width="auto" />
          </>
        ) : (
          <>
            <XAxis {...labels} minTickGap={8} height={22} tickMargin={6} />
            <YAxis yAxisId="left" {...valueAxis(left)} width="auto" />
            {right.length > 0 && <YAxis yAxisId="right" orientation="right" {...valueAxis(right)} width="auto" />}
          </>
        )}
        {series.map((one) => (
          <Bar
            key={one.key}
            yAxisId={right.includes(one) ? "right" : "left"}
            dataKey={({ at }: { at: number }) => valueAt(points[at] as Point, one)}
            fill={chartColor(one.color)}
            radius={isSideways ? [0, 3, 3, 0] : [3, 3, 0, 0]}
            maxBarSize={48}
            isAnimationActive={false}
          />
        ))}
        <Tooltip
          cursor={{ fill: "hsl(var(--muted-foreground) / 0.15)" }}
          isAnimationActive={false}
          content={tipOver(chart)}
        />
      </Surface>
    </WithLegend>
  );
}

const plainAxis = { tick: axisText, tickLine: false, axisLine: false };
