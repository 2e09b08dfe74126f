import type { ChartColor } from "./chart-color";
import { extremesInWords } from "./extremes-in-words";

export interface ChartPoint {
  /** The text at the axis. */
  label: string;
  /** The point's name in the tooltip, where there is room for a longer one. */
  heading?: string;
}

export interface Series<Point> {
  /** The field of each point that holds this series' value. */
  key: keyof Point & string;
  name: string;
  color: ChartColor;
  /** Writes this series' values, where they differ in kind from the others'. */
  write?: (value: number) => string;
}

export interface SeriesChartProps<Point extends ChartPoint> {
  /** What the chart shows, for screen readers. */
  name: string;
  points: readonly Point[];
  /** With several, a legend names them. */
  series: readonly Series<Point>[];
  write: (value: number) => string;
  /** Writes the numbers at the axis, where they should be shorter. */
  writeTick?: (value: number) => string;
}

/** The number to draw. The backend sends some numbers as texts, and a missing one counts as 0. */
export const valueAt = <Point>(point: Point, { key }: Series<Point>): number => Number(point[key]) || 0;

/** Up to so many figures are read out one by one. */
const few = 8;

/** Describes the series for those who can't see them: all figures where they are few, and otherwise the extremes. */
export function seriesInWords<Point extends ChartPoint>({ points, series, write }: SeriesChartProps<Point>): string {
  return series
    .map((one) => {
      const say = one.write ?? write;
      const values = points.map((point) => ({ label: point.label, value: valueAt(point, one) }));
      const words =
        values.length > few
          ? extremesInWords(values, say)
          : `${values.map(({ label, value }) => `${label} ${say(value)}`).join(", ")}.`;
      return series.length > 1 ? `${one.name}: ${words}` : words;
    })
    .join(" ");
}
