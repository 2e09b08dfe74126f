/*
 * Builds the page with a provider's own results from two separate reads: all closed signals, read
 * here, and the latest trades, which RecentTrades reads for itself. The signals are summed up
 * once, and the tiles and the chart's heading share that result, so they agree. While the signals
 * load, those parts get undefined. If they can't be read, a note offers a retry, the tiles get
 * null, and the chart is left out.
 */
import { useQuery } from "@tanstack/react-query";
import { Activity } from "lucide-react";
import { useMemo, useState } from "react";
import { LateBars } from "~/core/late-charts";
import { closedSignals } from "~/discovery/profile/closed-signals";
import { ShareDialog } from "~/provider/share/share-dialog";
import { profitColor } from "~/signals/signal-colors";
import { Card } from "~/ui/card";
import { ChoiceBar } from "~/ui/choice-bar";
import { cn } from "~/ui/cn";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { counted, grouped } from "~/ui/format/counts";
import { plainPercent, signedPercent } from "~/ui/format/percent";
import { Page } from "~/ui/page";
import { Portrait } from "~/ui/portrait";
import { UnreadNote } from "~/ui/unread-note";
import { VerifiedBadge } from "~/ui/verified-mark";
import type { OwnProvider } from "../use-own-provider";
import {
  type PerformanceFigures,
  type PerformanceRange,
  type PerformanceSignal,
  performanceFigures,
  performanceRanges,
  returnBars,
} from "./performance-figures";
import { RecentTrades } from "./recent-trades";

/** A provider's own record, worked out from every signal that has closed. */
export function MyPerformancePage({ provider }: { provider: OwnProvider }) {
  // Placed after the spread so that it overrides any such setting in the shared query. Signals
  // already in the cache stay on display while they are read again.
  const { data: signals, isError, refetch } = useQuery({ ...closedSignals(provider.id), refetchOnMount: "always" });
  // Before the read is done the figures stay undefined. An empty list is truthy, so it does get
  // figures, with a count of 0.
  const figures = useMemo(() => signals && performanceFigures(signals), [signals]);
  // A failed read counts only when there is nothing to show. If a later read fails, the earlier
  // signals are still there and the page keeps them.
  const isUnread = isError && !signals;
  return (
    <Page title="Performance" description="Track your trading performance and metrics" icon={Activity}>
      <div className="grid grid-cols-1 gap-3 lg:grid-cols-[minmax(0,3fr)_minmax(0,2fr)]">
        <ProviderCard provider={provider} />
        <ShareCard provider={provider} />
      </div>
      {isUnread && <UnreadNote onRetry={refetch}>Your closed signals couldn't be loaded.</UnreadNote>}
      <Tiles provider={provider} figures={figures} unknown={isUnread ? null : undefined} />
      {!isUnread && <ReturnCard signals={signals} figures={figures} />}
      <RecentTrades providerId={provider.id} />
    </Page>
  );
}

/**
 * The fallbacks use || rather than ??, so an empty name or description is replaced just like a
 * missing one.
 */
const ProviderCard = ({ provider }: { provider: OwnProvider }) => (
  <Card className="flex items-center gap-3 p-4">
    <Portrait
      name={provider.name || "Provider"}
      picture={provider.avatar_url}
      className="size-12 ring-2 ring-primary"
    />
    <div className="min-w-0">
      <p className="flex items-center gap-2">
        <span className="truncate text-sm font-semibold text-foreground">{provider.name || "Provider"}</span>
        {provider.is_verified && <VerifiedBadge />}
      </p>
      <p className="mt-0.5 line-clamp-2 text-xs text-muted-foreground">
        {provider.description || "Experienced trader specializing in long-term strategies."}
      </p>
    </div>
  </Card>
);

function ShareCard({ provider }: { provider: OwnProvider }) {
  // Serves as the dialog's title and inside its description, so a provider without a name is
  // shared as "Provider's trading performance".
  const name = provider.name || "Provider";
  return (
    <Card className="flex items-center justify-between gap-3 p-4">
      <div>
        <h2 className="text-sm font-semibold text-foreground">Share Your Performance</h2>
        <p className="mt-0.5 text-xs text-muted-foreground">Share your stats on social media or copy a direct link</p>
      </div>
      <ShareDialog
        type="provider"
        id={provider.id}
        title={name}
        description={`${name}'s trading performance on Vornacle`}
      />
    </Card>
  );
}

/**
 * Without closed signals the text is fixed. With some, the total can still be null, when the
 * profit of none of them is known, and signedPercent gets that null.
 */
const returnText = ({ closed, totalReturn }: PerformanceFigures): string =>
  closed === 0 ? "+0%" : signedPercent(totalReturn, 1);

/**
 * The two values go together: unknown matters only while figures is undefined, and is null only
 * after a failed read.
 */
interface TilesProps {
  provider: OwnProvider;
  figures: PerformanceFigures | undefined;
  /** The value of figures that aren't there: null when they couldn't be read, undefined while they are being read. */
  unknown: null | undefined;
}

/**
 * The notes follow the same three states: with "…" for the counts during loading, with real counts
 * afterwards, and gone after a failure. The drawdown is a positive number, so its minus is put in
 * front here; 0 and null both show as "--".
 */
function Tiles({ provider, figures, unknown }: TilesProps) {
  // Compares with undefined because 0 is a known count and must be written out, not shown as "…".
  const count = (signals: number | undefined) => (signals === undefined ? "…" : grouped(signals));
  // The rate stored with the provider comes first, and only null or 0 there falls back to the one
  // worked out here: 2 wins in 3 closed signals give 66.67, written as "67". With neither at hand
  // the result is undefined and the tile shows the unknown state.
  const winRate = provider.win_rate || figures?.winRate.toFixed(0);
  return (
    <FigureRow>
      <FigureTile
        label="Return on Investment"
        value={figures ? returnText(figures) : unknown}
        note={
          unknown === undefined && `Based on ${figures ? counted(figures.closed, "closed signal") : "… closed signals"}`
        }
        className={figures && profitColor(figures.totalReturn)}
      />
      <FigureTile
        label="Win Rate"
        value={winRate === undefined ? unknown : `${winRate}%`}
        note={unknown === undefined && `${count(figures?.wins)} wins / ${count(figures?.closed)} closed`}
      />
      <FigureTile
        label="Max Drawdown"
        value={figures ? (figures.maxDrawdown ? `-${plainPercent(figures.maxDrawdown, 1)}` : "--") : unknown}
        note="Peak-to-trough decline"
        className={figures && "text-sell"}
      />
      <FigureTile label="Followers" value={provider.followers_count} note="Total followers" />
    </FigureRow>
  );
}

/**
 * Both are undefined until the read is done and then arrive together, since the figures come from
 * these same signals.
 */
interface ReturnCardProps {
  signals: PerformanceSignal[] | undefined;
  figures: PerformanceFigures | undefined;
}

/**
 * The range affects the bars alone. The cumulative figure in the heading covers all closed
 * signals, whichever range is chosen.
 */
function ReturnCard({ signals, figures }: ReturnCardProps) {
  const [range, setRange] = useState<PerformanceRange>("6M");
  // Another range is cut from the signals already loaded, without a new read. Undefined bars mean
  // that signals are still loading; an empty list means that none fits the range, and the text for
  // it depends on whether there are signals at all.
  const bars = useMemo(() => signals && returnBars(signals, range), [signals, range]);
  return (
    <Card className="flex flex-col gap-3 p-4">
      <div className="flex flex-wrap items-center justify-between gap-3">
        <div>
          <h2 className="text-sm font-semibold text-foreground">Performance</h2>
          {figures && (
            <p className={cn("figure mt-0.5 text-xs font-semibold", profitColor(figures.totalReturn))}>
              {returnText(figures)} cumulative
            </p>
          )}
        </div>
        <ChoiceBar
          isField
          name="Range"
          value={range}
          onChange={setRange}
          options={performanceRanges.map((name) => [name, name])}
        />
      </div>
      <div className="h-50">
        <LateBars
          name="Cumulative return after each closed signal"
          counted="closed signals"
          bars={bars}
          unit="%"
          write={(percent) => signedPercent(percent, 1)}
          empty={signals?.length ? "No signal closed in this time" : "No trade data to display yet"}
        />
      </div>
    </Card>
  );
}
