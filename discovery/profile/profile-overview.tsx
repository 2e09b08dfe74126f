/*
 * Shows a provider's results as tiles, a chart and a list of win rates. The figures have two
 * sources: win rate, signal count and verification are taken as stored on the provider, while both
 * profits, the chart and the rates by asset are worked out here from the closed signals.
 * `ProfileOverview` reads those signals once and hands the same array to both cards, and each part
 * derives its own numbers from it.
 */
import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { LateBars } from "~/core/late-charts";
import { profitColor } from "~/signals/signal-colors";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { grouped } from "~/ui/format/counts";
import { plainPercent, signedPercent } from "~/ui/format/percent";
import { Progress } from "~/ui/progress";
import { UnreadNote } from "~/ui/unread-note";
import { martingaleAnswer } from "../martingale-answer";
import type { ProviderRecord } from "../provider-record";
import { closedSignals } from "./closed-signals";
import { buildCumulativePnl, type ClosedSignal, computeWinRateByAsset, summarizeProviderPnl } from "./track-record";

/**
 * One array for as long as the module lives. A new `[]` on each render would count as a change and
 * make the memos that depend on `closed` run again.
 */
const none: ClosedSignal[] = [];

/** The record a provider is judged by, worked out from every signal that has closed. */
export function ProfileOverview({ provider }: { provider: ProviderRecord }) {
  // `closed` is empty both while the signals are loading and after a failed read, so `isPending`
  // and `isError` are needed to tell these from a provider without trades.
  const { data: closed = none, isPending, isError, refetch } = useQuery(closedSignals(provider.id));
  const { thisMonthPnl, allTimePnl, hasData } = useMemo(() => summarizeProviderPnl(closed), [closed]);
  // Tells three cases apart: the signed percentage once there is something to sum, undefined while
  // the read is pending, and null when it has ended with nothing to sum, be it through failure or
  // for lack of trades.
  const profit = (percent: number | null) => ({
    value: hasData ? signedPercent(percent, 1) : isPending ? undefined : null,
    className: hasData ? profitColor(percent) : undefined,
  });
  return (
    <div className="flex flex-col gap-3">
      {/* Without this note, the empty figures below would look like a record without trades. */}
      {isError && !hasData && <UnreadNote onRetry={refetch}>The closed signals couldn't be loaded.</UnreadNote>}
      <FigureRow className="grid-cols-3">
        <FigureTile label="Win Rate" value={`${provider.win_rate ?? 0}%`} />
        <FigureTile label="Total Signals" value={provider.total_signals} />
        <FigureTile label="Verified" value={provider.is_verified ? "Yes" : "No"} />
      </FigureRow>
      <FigureRow className="grid-cols-3">
        <FigureTile label="This Month" {...profit(thisMonthPnl)} />
        <FigureTile label="All Time" {...profit(allTimePnl)} />
        <FigureTile label="Martingale or Grid" value={martingaleAnswer(provider)} />
      </FigureRow>
      <div className="grid gap-3 lg:grid-cols-[minmax(0,3fr)_minmax(0,2fr)]">
        <CumulativePnl closed={closed} isPending={isPending} />
        <WinRateByAsset closed={closed} />
      </div>
    </div>
  );
}

function CumulativePnl({ closed, isPending }: { closed: ClosedSignal[]; isPending: boolean }) {
  // Turns the points into the label and value pairs that the chart takes.
  const bars = useMemo(() => {
    const points = buildCumulativePnl(closed);
    // An empty record comes back as a point whose day is "No data". It is dropped here, because it
    // would otherwise be drawn as a bar and keep the `empty` text from showing.
    return points[0]?.day === "No data" ? [] : points.map(({ day, pnl }) => ({ label: day, value: pnl }));
  }, [closed]);
  // The chart lies absolutely over the card's content and so adds no height of its own: narrow
  // screens give it the minimum height, wide ones let it fill whatever the grid row has. `bars` is
  // undefined only while pending, which keeps loading apart from an empty record.
  return (
    <Card className="flex flex-col">
      <CardHeader>
        <CardTitle>Cumulative P&L</CardTitle>
      </CardHeader>
      <CardContent className="relative min-h-56 flex-1 lg:min-h-0">
        <div className="absolute inset-0 px-3 pb-3">
          <LateBars
            name="Cumulative P&L after each closed signal"
            counted="closed signals"
            bars={isPending ? undefined : bars}
            unit="%"
            write={(percent) => signedPercent(percent, 1)}
            empty="No trade data to display yet"
          />
        </div>
      </CardContent>
    </Card>
  );
}

/**
 * One row for each asset class. A class without closed signals has a total of 0 and gets a dash,
 * since a rate of 0% would read as all lost.
 */
function WinRateByAsset({ closed }: { closed: ClosedSignal[] }) {
  const rates = useMemo(() => computeWinRateByAsset(closed), [closed]);
  return (
    <Card>
      <CardHeader>
        <CardTitle>Win Rate by Asset</CardTitle>
      </CardHeader>
      <CardContent>
        <ul className="flex flex-col gap-3">
          {rates.map(({ asset, rate, total }) => (
            <li key={asset} className="flex flex-col gap-1.5">
              <div className="flex items-baseline justify-between gap-2 text-xs">
                <span className="text-foreground">
                  <span className="inline-block first-letter:uppercase">{asset}</span>{" "}
                  <span className="text-muted-foreground">({grouped(total)})</span>
                </span>
                {total > 0 ? (
                  <span className="figure font-semibold text-buy">{plainPercent(rate, 1)}</span>
                ) : (
                  <span className="text-muted-foreground">—</span>
                )}
              </div>
              <Progress value={rate} aria-label={`Win rate in ${asset}`} />
            </li>
          ))}
        </ul>
      </CardContent>
    </Card>
  );
}
