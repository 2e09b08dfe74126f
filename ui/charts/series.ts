import type { ChartColor } from "./chart-color";
import { extremesInWords } from "./extremes-in-words";

export interface ChartPoint {
  /** Stands at the axis. */
  label: string;
  /** What the tooltip calls the point, where that may be longer. */
  heading?: string;
}

export interface Series<Point> {
  /** Where the points have its values. */
  key: keyof Point & string;
  name: string;
  color: ChartColor;
  /** For values that are written another way than those of the other series. */
  write?: (value: number) => string;
}

export interface SeriesChartProps<Point extends ChartPoint> {
  /** What the chart shows, for screen readers. */
  name: string;
  points: readonly Point[];
  /** With several, a legend names them. */
  series: readonly Series<Point>[];
  write: (value: number) => string;
  /** The numbers at the axis, where they are shorter. */
  writeTick?: (value: number) => string;
}

/** Numbers that the backend sends as texts, and those that are missing, are drawn, too. */
export const valueAt = <Point>(point: Point, { key }: Series<Point>): number => Number(point[key]) || 0;

/** As many figures as one listens to. */
const few = 8;

/** The figures themselves where they are few, else where each series has been, for those who can't see it. */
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
