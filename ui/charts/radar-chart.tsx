import { PolarAngleAxis, PolarGrid, PolarRadiusAxis, Radar, RadarChart as Surface, Tooltip } from "recharts";
import { chartColor } from "./chart-color";
import { axisLine, axisText, chartClass, tipOver, WithLegend } from "./chart-look";
import { type ChartPoint, type SeriesChartProps, seriesInWords, valueAt } from "./series";

export type RadarChartProps<Point extends ChartPoint> = SeriesChartProps<Point>;

/**
 * One shape for each series over scales from 0 to 100, a point for each of them. Fills its box, whose height the caller
 * gives; fetched with `late`, since it brings the chart package.
 */
export function RadarChart<Point extends ChartPoint>(chart: RadarChartProps<Point>) {
  const { name, points, series, write, writeTick = write } = chart;
  return (
    <WithLegend series={series}>
      <Surface
        responsive
        data={points.map((_, at) => ({ at }))}
        aria-label={name}
        desc={seriesInWords(chart)}
        // Leaves room for the names of the scales beside and below the shape.
        margin={{ top: 12, right: 48, bottom: 12, left: 48 }}
        outerRadius="95%"
        className={chartClass}
      >
        <PolarGrid stroke={axisLine} />
        <PolarAngleAxis dataKey="at" tickFormatter={(at: number) => points[at]?.label ?? ""} tick={axisText} />
        <PolarRadiusAxis
          angle={30}
          domain={[0, 100]}
          // 0 and 100 are left out, since they would cover other texts.
          tickFormatter={(value: number) => (value % 100 === 0 ? "" : writeTick(value))}
          tick={axisText}
          axisLine={false}
        />
        {series.map((one) => (
          <Radar
            key={one.key}
            dataKey={({ at }: { at: number }) => valueAt(points[at] as Point, one)}
            stroke={chartColor(one.color)}
            strokeWidth={2}
            fill={chartColor(one.color)}
            fillOpacity={0.2}
            isAnimationActive={false}
          />
        ))}
        <Tooltip isAnimationActive={false} content={tipOver(chart)} />
      </Surface>
    </WithLegend>
  );
}
