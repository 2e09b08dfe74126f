import type { ReactNode } from "react";
import type { ChartColor } from "./chart-color";
import { ColorDot } from "./color-dot";
import { type ChartPoint, type SeriesChartProps, valueAt } from "./series";

/** The lettering of an axis. */
export const axisText = { fontSize: 10, fill: "hsl(var(--muted-foreground))" };

export const axisLine = "hsl(var(--border))";

/** Makes a chart fill its box, and frames it while the arrow keys move through it. */
export const chartClass =
  "size-full [&_svg]:rounded-sm [&_svg]:outline-hidden [&_svg]:focus-visible:ring-2 [&_svg]:focus-visible:ring-ring";

/** The tooltip for what a finger, the mouse or the arrow keys point at. */
export const ChartTip = ({ children }: { children: ReactNode }) => (
  <div role="status" className="rounded-sm border bg-muted px-2.5 py-1.5 text-xs text-muted-foreground shadow-lg">
    {children}
  </div>
);

interface SeriesTipProps<Point extends ChartPoint> extends Pick<SeriesChartProps<Point>, "series" | "write"> {
  point: Point;
}

/** The tooltip with the values of all series at one point. */
const SeriesTip = <Point extends ChartPoint>({ point, series, write }: SeriesTipProps<Point>) => (
  <ChartTip>
    {point.heading ?? point.label}
    {series.map((one) => (
      <p key={one.key} className="flex items-center gap-1.5">
        {series.length > 1 && <ColorDot color={one.color} />}
        {one.name}{" "}
        <strong className="figure ml-auto pl-2 text-foreground">{(one.write ?? write)(valueAt(point, one))}</strong>
      </p>
    ))}
  </ChartTip>
);

interface Pointed {
  active?: boolean;
  label?: string | number;
}

/** The tooltip's content for charts that name a point by its index in `points`. */
export const tipOver =
  <Point extends ChartPoint>({ points, ...chart }: SeriesChartProps<Point>) =>
  ({ active, label }: Pointed) => {
    const point = points[Number(label)];
    return active && point ? <SeriesTip point={point} series={chart.series} write={chart.write} /> : null;
  };

interface WithLegendProps {
  series: readonly { key: string; name: string; color: ChartColor }[];
  children: ReactNode;
}

/** A chart, below the names of its series if there are several. */
export const WithLegend = ({ series, children }: WithLegendProps) =>
  series.length < 2 ? (
    children
  ) : (
    <div className="flex size-full flex-col gap-2">
      <ul className="flex flex-wrap gap-x-4 gap-y-1 text-xs text-muted-foreground">
        {series.map(({ key, name, color }) => (
          <li key={key} className="flex items-center gap-1.5">
            <ColorDot color={color} /> {name}
          </li>
        ))}
      </ul>
      <div className="min-h-0 flex-1">{children}</div>
    </div>
  );
