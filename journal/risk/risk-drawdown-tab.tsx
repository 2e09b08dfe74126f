/*
 * Presents a finished drawdown summary as tiles, a threshold bar and a history chart. Current and
 * max drawdown are positive numbers here, 12 meaning 12 below the peak, whereas the chart's
 * threshold lines lie below zero. The severity of the current drawdown is chosen once and handed
 * on, so that the tile, badge, figure and bar share one colour. The chart component is loaded
 * separately, and the history card shows a skeleton until it is there.
 */
import { ChartNoAxesColumn, TriangleAlert } from "lucide-react";
import { late, useLate } from "~/core/late";
import { Alert, AlertDescription, AlertTitle } from "~/ui/alert";
import { Badge } from "~/ui/badge";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { calendarDay, dateText, fullDay } from "~/ui/format/dates";
import { plainPercent } from "~/ui/format/percent";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import type { DrawdownSummary } from "./drawdown";

/**
 * The dynamic import lets the bundler split the chart code from this tab. A static import of the
 * same module here would undo that. It is created once at module level, so renders share one
 * loader.
 */
const areaChart = late(() => import("~/ui/charts/area-chart").then((file) => file.AreaChart));

/**
 * Must stay sorted from the highest threshold down, since the lookup takes the first entry that
 * fits. Were the entry from 0 first, every drawdown of 0 or more would count as healthy.
 */
const severities = [
  { from: 20, label: "Critical", text: "text-sell", bar: "bg-sell" },
  { from: 10, label: "Warning", text: "text-warning", bar: "bg-warning" },
  { from: 5, label: "Caution", text: "text-warning", bar: "bg-warning" },
  { from: 0, label: "Healthy", text: "text-buy", bar: "bg-buy" },
] as const;

/**
 * A drawdown of 12 fails the test for 20 and passes the one for 10, so it is a Warning; exactly 20
 * is already Critical. The fallback covers values that match no entry, such as a negative number
 * or NaN.
 */
const severityOf = (drawdown: number) => severities.find(({ from }) => drawdown >= from) ?? severities[3];

const percent = (value: number) => plainPercent(value, 2);

/**
 * Colours the recovery tile on its own scale, separate from the severities. Both limits are
 * exclusive: 20 still gives the warning colour and 10 still the buy colour. Null gets the sell
 * colour, and the tile then shows a dash.
 */
function recoveryColor(needed: number | null): string {
  // Null has to be tested first, because the comparisons need a number.
  if (needed === null || needed > 20) return "text-sell";
  return needed > 10 ? "text-warning" : "text-buy";
}

/** How far the tracked signals together stand below their best day. */
export function RiskDrawdownTab({ drawdown }: { drawdown: DrawdownSummary }) {
  const { current, max, peak, trough, daysInDrawdown, recoveryNeeded } = drawdown;
  // Covers the current drawdown only. The max tile asks severityOf again with its own value, so
  // the two tiles can differ in colour.
  const severity = severityOf(current);
  return (
    <>
      <FigureRow>
        <FigureTile
          label="Current Drawdown"
          value={percent(current)}
          note={
            <Badge variant="outline" className={cn("mt-1 border-current/40", severity.text)}>
              {severity.label}
            </Badge>
          }
          className={severity.text}
        />
        <FigureTile
          label="Max Drawdown"
          value={percent(max)}
          note={max > 0 ? `Peak: ${percent(peak)} → Trough: ${percent(trough)}` : "None so far"}
          className={severityOf(max).text}
        />
        <FigureTile
          label="Days in Drawdown"
          value={daysInDrawdown}
          note={daysInDrawdown === 0 ? "At equity high" : "Since last peak"}
        />
        <FigureTile
          label="Recovery Needed"
          value={recoveryNeeded === null ? "—" : plainPercent(recoveryNeeded, 1)}
          note="To reach previous peak"
          className={recoveryColor(recoveryNeeded)}
        />
      </FigureRow>
      <p className="text-xs text-muted-foreground">
        Of the signals that you track: how far all their results together are below their best sum, in percentage points
      </p>
      <Card>
        <CardHeader>
          <CardTitle>Drawdown Thresholds</CardTitle>
        </CardHeader>
        <CardContent className="space-y-3">
          <p className="flex items-baseline justify-between text-xs text-muted-foreground">
            Current Drawdown
            <strong className={cn("figure text-sm", severity.text)}>{percent(current)}</strong>
          </p>
          <Thresholds current={current} barClass={severity.bar} />
          {current > 10 && (
            <Alert variant="destructive">
              <TriangleAlert aria-hidden className="size-4" />
              <AlertTitle>Drawdown Alert</AlertTitle>
              <AlertDescription>
                Your current drawdown exceeds 10%. Consider reducing position sizes or pausing new trades until
                recovery.
              </AlertDescription>
            </Alert>
          )}
        </CardContent>
      </Card>
      <History points={drawdown.equityCurve} />
    </>
  );
}

/** The drawdown in percent that fills the whole bar. */
const widest = 40;
/**
 * Drawn twice, as ticks on the bar and as numbers beneath it. On a scale of 40 they sit at 12.5%,
 * 25% and 50% of the width.
 */
const marks = [
  { value: 5, title: "5% Warning" },
  { value: 10, title: "10% Caution" },
  { value: 20, title: "20% Critical" },
];
/**
 * Turns a drawdown into a CSS length along the bar. 10 becomes 25%, while 50 would be 125% and is
 * capped at 100%, which is why the right end is labelled 40%+. The fill and the ticks both use it
 * and so stay aligned.
 */
const placeOf = (value: number) => `${Math.min((value / widest) * 100, 100)}%`;

/**
 * The fill colour comes from the caller, so the bar agrees with the figure above it. The row of
 * numbers is hidden from screen readers as mere scale decoration.
 */
const Thresholds = ({ current, barClass }: { current: number; barClass: string }) => (
  <div>
    <div className="relative h-3 overflow-hidden rounded-full bg-secondary">
      <div className={cn("h-full rounded-full", barClass)} style={{ width: placeOf(current) }} />
      {marks.map(({ value, title }) => (
        <span
          key={value}
          title={title}
          className="absolute inset-y-0 w-0.5 bg-foreground/60"
          style={{ left: placeOf(value) }}
        />
      ))}
    </div>
    <div aria-hidden className="relative mt-1 h-4 text-10 text-muted-foreground">
      <span className="absolute left-0">0%</span>
      {marks.map(({ value }) => (
        <span key={value} className="absolute -translate-x-1/2" style={{ left: placeOf(value) }}>
          {value}%
        </span>
      ))}
      <span className="absolute right-0">40%+</span>
    </div>
  </div>
);

/**
 * Negative because the chart plots drawdown downwards from zero. The values mirror the thresholds
 * of the bar, so a change to one list usually calls for a change to the other.
 */
const lines = [
  { value: -5, name: "-5%", color: "warning" },
  { value: -10, name: "-10%", color: "warning" },
  { value: -20, name: "-20%", color: "sell" },
] as const;

function History({ points }: { points: DrawdownSummary["equityCurve"] }) {
  // The flag is false for an empty curve, as the empty state takes the chart's place then. The
  // hook itself must run on every render, so the condition is an argument and not a branch around
  // the call.
  const chart = useLate(areaChart, points.length > 0);
  // Starting from 0 keeps the result finite for an empty curve, where Math.min alone would give
  // Infinity. It decides which threshold lines are drawn: with a lowest point of -12, the lines at
  // -5 and -10 stay and the one at -20 is dropped.
  const lowest = Math.min(0, ...points.map(({ drawdown }) => drawdown));
  return (
    <Card>
      <CardHeader>
        <CardTitle>Drawdown History</CardTitle>
      </CardHeader>
      <CardContent>
        {points.length === 0 ? (
          <EmptyState
            icon={ChartNoAxesColumn}
            title="No trade history yet"
            text="Drawdown chart will appear as you trade"
          />
        ) : (
          <div className="h-[200px]">
            <QueryView query={chart} loading={<Skeleton className="size-full" />}>
              {(AreaChart) => (
                <AreaChart
                  name="Drawdown"
                  points={points.map(({ date, drawdown }) => ({
                    label: dateText(calendarDay(date), "M/d"),
                    heading: fullDay(calendarDay(date)),
                    value: drawdown,
                  }))}
                  series={[{ key: "value", name: "Drawdown", color: "sell" }]}
                  write={percent}
                  writeTick={(value) => `${value}%`}
                  marks={lines.filter(({ value }) => value >= lowest)}
                />
              )}
            </QueryView>
          </div>
        )}
      </CardContent>
    </Card>
  );
}
