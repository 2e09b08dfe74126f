import { Bar, BarChart, ReferenceLine, Tooltip, type TooltipContentProps, XAxis, YAxis } from "recharts";
import { signedPercent } from "~/signals/profit";
import { profitColor } from "~/signals/signal-colors";
import { axisTicks } from "~/ui/charts/axis-ticks";
import { axisLine, axisText, ChartTip, chartClass } from "~/ui/charts/chart-look";
import { cn } from "~/ui/cn";
import type { CumulativePnlPoint } from "./track-record";

/**
 * One bar for the sum after each closed signal. Losses hang below the zero line, so that they aren't told by their colour
 * alone. A finger, the mouse and the arrow keys read the bars one by one.
 */
export function CumulativePnlChart({ points, words }: { points: CumulativePnlPoint[]; words: string }) {
  const bars = points.map((point) => ({ ...point, fill: point.pnl >= 0 ? "hsl(var(--buy))" : "hsl(var(--sell))" }));
  const ticks = axisTicks(points.map(({ pnl }) => pnl));
  return (
    <BarChart
      responsive
      data={bars}
      aria-label="Cumulative P&L after each closed signal"
      desc={words}
      margin={{ top: 4, right: 0, bottom: 0, left: 0 }}
      barCategoryGap="12%"
      className={chartClass}
    >
      <XAxis dataKey="day" tick={axisText} tickLine={false} axisLine={false} minTickGap={28} height={20} />
      <YAxis
        domain={[ticks[0] ?? 0, ticks.at(-1) ?? 1]}
        ticks={ticks}
        interval={0}
        tick={axisText}
        tickFormatter={(percent: number) => `${percent}%`}
        tickLine={false}
        axisLine={false}
        width={38}
      />
      <ReferenceLine y={0} stroke={axisLine} />
      <Tooltip
        content={PointTooltip}
        cursor={{ fill: "hsl(var(--muted-foreground) / 0.15)" }}
        isAnimationActive={false}
      />
      {/* Next to nothing is still a bar. */}
      <Bar dataKey="pnl" minPointSize={3} radius={1} isAnimationActive={false} />
    </BarChart>
  );
}

function PointTooltip({ active, payload }: TooltipContentProps) {
  const point = payload[0]?.payload as CumulativePnlPoint | undefined;
  if (!active || !point) return null;
  return (
    <ChartTip>
      {point.day} <strong className={cn("figure ml-1", profitColor(point.pnl))}>{signedPercent(point.pnl, 1)}</strong>
    </ChartTip>
  );
}
