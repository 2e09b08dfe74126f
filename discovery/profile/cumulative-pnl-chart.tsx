import { Bar, BarChart, ReferenceLine, Tooltip, type TooltipContentProps, XAxis, YAxis } from "recharts";
import { signedPercent } from "~/signals/profit";
import { profitColor } from "~/signals/signal-colors";
import { cn } from "~/ui/cn";
import { axisTicks } from "./axis-ticks";
import type { CumulativePnlPoint } from "./track-record";

const tick = { fontSize: 10, fill: "hsl(var(--muted-foreground))" };
const zeroLine = "hsl(var(--border))";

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
      className="size-full [&_svg]:rounded-sm [&_svg]:outline-hidden [&_svg]:focus-visible:ring-2 [&_svg]:focus-visible:ring-ring"
    >
      <XAxis dataKey="day" tick={tick} tickLine={false} axisLine={false} minTickGap={28} height={20} />
      <YAxis
        domain={[ticks[0] ?? 0, ticks.at(-1) ?? 1]}
        ticks={ticks}
        interval={0}
        tick={tick}
        tickFormatter={(percent: number) => `${percent}%`}
        tickLine={false}
        axisLine={false}
        width={38}
      />
      <ReferenceLine y={0} stroke={zeroLine} />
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
    <p role="status" className="rounded-sm border bg-muted px-2.5 py-1.5 text-11 text-muted-foreground shadow-lg">
      {point.day} <strong className={cn("figure ml-1", profitColor(point.pnl))}>{signedPercent(point.pnl, 1)}</strong>
    </p>
  );
}
