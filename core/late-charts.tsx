/*
 * Wraps each chart so that its place is filled before the drawing code or the rows are there.
 * Every wrapper asks `hasAny` whether there is something to draw, lets `useLate` fetch the chart's
 * script only then, and hands the outcome to `chartOr`, which picks the empty text, the chart or a
 * skeleton. The `late` objects stand at module level, so all charts of one kind share a script.
 */
import type { ReactNode } from "react";
import type { AreaChartProps } from "~/ui/charts/area-chart";
import type { BarChartProps, BarPoint } from "~/ui/charts/bar-chart";
import type { RadarChartProps } from "~/ui/charts/radar-chart";
import type { RingChartProps } from "~/ui/charts/ring-chart";
import type { ChartPoint } from "~/ui/charts/series";
import type { SignedBarChartProps } from "~/ui/charts/signed-bar-chart";
import { Skeleton } from "~/ui/skeleton";
import { late, useLate } from "./late";

// The code that draws charts is heavy, and is fetched after the figures around them are shown.
const areaChart = late(() => import("~/ui/charts/area-chart").then((file) => file.AreaChart));
/**
 * Each kind has an object of its own, so drawing one kind doesn't fetch the others.
 */
const barChart = late(() => import("~/ui/charts/bar-chart").then((file) => file.BarChart));
const radarChart = late(() => import("~/ui/charts/radar-chart").then((file) => file.RadarChart));
const ringChart = late(() => import("~/ui/charts/ring-chart").then((file) => file.RingChart));
const signedBarChart = late(() => import("~/ui/charts/signed-bar-chart").then((file) => file.SignedBarChart));

/**
 * The chart's own props, with rows that are undefined until they have been read. The chart fills its place, whose
 * height the caller gives.
 */
type Arriving<Props, Rows extends keyof Props> = Omit<Props, Rows> & {
  /**
   * `Arriving<RingChartProps, "slices">` lets `slices` be undefined and leaves the chart's other
   * props as they are.
   */
  [Key in Rows]: Props[Key] | undefined;
} & {
  /** The text shown when there are no rows. */
  empty: string;
};

export function LateAreaChart<Point extends ChartPoint>({
  points,
  empty,
  ...props
}: Arriving<AreaChartProps<Point>, "points">) {
  const { data: Chart } = useLate(areaChart, hasAny(points));
  // While `Chart` or `points` is undefined the `&&` chain gives undefined, which `chartOr` turns
  // into a skeleton unless the rows are known to be empty.
  return chartOr(empty, points, Chart && points && <Chart points={points} {...props} />);
}

export function LateBarChart<Point extends BarPoint>({
  points,
  empty,
  ...props
}: Arriving<BarChartProps<Point>, "points">) {
  const { data: Chart } = useLate(barChart, hasAny(points));
  return chartOr(empty, points, Chart && points && <Chart points={points} {...props} />);
}

export function LateRadarChart<Point extends ChartPoint>({
  points,
  empty,
  ...props
}: Arriving<RadarChartProps<Point>, "points">) {
  const { data: Chart } = useLate(radarChart, hasAny(points));
  return chartOr(empty, points, Chart && points && <Chart points={points} {...props} />);
}

export function LateRingChart({ slices, empty, ...props }: Arriving<RingChartProps, "slices">) {
  const { data: Chart } = useLate(ringChart, hasAny(slices));
  return chartOr(empty, slices, Chart && slices && <Chart slices={slices} {...props} />);
}

/** Gains and losses. */
export function LateBars({ bars, empty, ...props }: Arriving<SignedBarChartProps, "bars">) {
  const { data: Chart } = useLate(signedBarChart, hasAny(bars));
  return chartOr(empty, bars, Chart && bars && <Chart bars={bars} {...props} />);
}

/**
 * False for undefined as well as for an empty list, so neither makes a wrapper want its script.
 */
const hasAny = (rows: readonly unknown[] | undefined) => rows !== undefined && rows.length > 0;

/**
 * Emptiness is tested first: `[]` gives the text without waiting for a script. Undefined rows, or
 * rows whose script is still on its way, give the skeleton. `??` replaces only null and undefined,
 * so a `false` passed as `chart` would leave the place blank.
 */
const chartOr = (empty: string, rows: readonly unknown[] | undefined, chart: ReactNode) =>
  rows?.length === 0 ? (
    <p className="flex h-full items-center justify-center text-center text-xs text-muted-foreground">{empty}</p>
  ) : (
    (chart ?? <Skeleton className="size-full" />)
  );
