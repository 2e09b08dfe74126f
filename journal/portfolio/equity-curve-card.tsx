/*
 * Charts the running total of the signals' results over a period that the user chooses. The chosen
 * range and the signals give the points, and the last point gives the figure in the badge and the
 * colour of the curve. The chart's code is loaded apart from the card, so the title and the choice
 * of period are there before it.
 */
import { useMemo, useState } from "react";
import { late, useLate } from "~/core/late";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { ChoiceBar } from "~/ui/choice-bar";
import { plainPercent } from "~/ui/format/percent";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import type { PortfolioSignal } from "./build-portfolio";
import { type EquityRange, equityCurve, equityRanges } from "./equity-curve";
import { ProfitBadge } from "./profit-badge";

const areaChart = late(() => import("~/ui/charts/area-chart").then((file) => file.AreaChart));

export function EquityCurveCard({ signals }: { signals: PortfolioSignal[] }) {
  const [range, setRange] = useState<EquityRange>("1M");
  // The current time is read inside equityCurve, so the period's beginning moves only when the
  // signals or the range change, not on each render.
  const points = useMemo(() => equityCurve(signals, range), [signals, range]);
  const chart = useLate(areaChart, points.length > 0);
  // The values are cumulative, so the last is the total: points of 0, 2, 1 and 1.3 give 1.3. No
  // points give 0, and a total of exactly 0 has the colour of a gain.
  const total = points.at(-1)?.value ?? 0;
  return (
    <Card>
      <CardHeader className="flex-row flex-wrap items-center justify-between gap-x-4 gap-y-2">
        <div className="flex items-center gap-2">
          <CardTitle>Portfolio Equity Curve</CardTitle>
          <ProfitBadge percent={total} />
        </div>
        <ChoiceBar
          name="Period"
          value={range}
          onChange={setRange}
          options={equityRanges.map((name) => [name, name] as const)}
        />
      </CardHeader>
      <CardContent className="h-[250px]">
        {points.length === 0 ? (
          <p className="flex h-full items-center justify-center text-xs text-muted-foreground">
            No closed trades in this period
          </p>
        ) : (
          <QueryView query={chart} loading={<Skeleton className="size-full" />}>
            {(AreaChart) => (
              <AreaChart
                name="Cumulative P&L"
                points={points}
                series={[{ key: "value", name: "Cumulative P&L", color: total >= 0 ? "buy" : "sell" }]}
                write={(value) => plainPercent(value, 2)}
                writeTick={(value) => `${value}%`}
              />
            )}
          </QueryView>
        )}
      </CardContent>
    </Card>
  );
}
