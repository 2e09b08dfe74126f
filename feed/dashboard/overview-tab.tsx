/*
 * Shows the platform's latest results, the spread of asset types and links to other pages.
 * `OverviewTab` hands the same `recent` to two panels that read different halves of it:
 * `Performance` the closed signals through `recentFigures`, `Distribution` the newest ones. Each
 * deals with null itself, so a failed read still leaves the links and the disclaimer in place.
 * `Panel` gives all three their common frame.
 */
import { Bell, Bookmark, ChevronRight, type LucideIcon, Signal, Store } from "lucide-react";
import { type ReactNode, useId } from "react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { Progress } from "~/ui/progress";
import { assetTypes } from "./asset-types";
import { Disclaimer } from "./disclaimer";
import { recentFigures, winRateVariant } from "./recent-figures";
import type { RecentSignals } from "./recent-signals";

/** Null when they couldn't be read. */
type RecentProps = { recent: RecentSignals | null };

/** How the platform has done lately, and the ways on from here. */
export const OverviewTab = ({ recent }: RecentProps) => (
  <div className="grid gap-3 md:grid-cols-2">
    <Performance recent={recent} />
    <Distribution recent={recent} />
    <QuickAccess />
    <div className="md:col-span-2">
      <Disclaimer />
    </div>
  </div>
);

interface PanelProps {
  title: string;
  /** What its figures count. */
  caption?: string;
  className?: string;
  children: ReactNode;
}

/**
 * The generated id names the region after its own heading, which keeps the panels apart for screen
 * readers.
 */
function Panel({ title, caption, className, children }: PanelProps) {
  const heading = useId();
  return (
    <Card role="region" aria-labelledby={heading} className={cn("space-y-3 p-4", className)}>
      <h2 id={heading} className="text-sm font-semibold text-foreground">
        {title}
      </h2>
      {caption && <p className="-mt-2 text-xs text-muted-foreground">{caption}</p>}
      {children}
    </Card>
  );
}

function Performance({ recent }: RecentProps) {
  // A failed read stays null and reaches the tiles as null rather than 0. `ended` counts wins and
  // losses alone: 3 wins, 1 loss and 1 break-even give 4 closed and a win rate of 75.
  const figures = recent && recentFigures(recent);
  // Null both after a failed read and when nothing was won or lost. The bar is checked against
  // null and not for truth, since a rate of 0 is a real result and has to be shown.
  const winRate = figures?.winRate ?? null;
  return (
    <Panel title="Platform Signal Performance" caption="The signals that closed last, of all providers">
      <FigureRow className="grid-cols-3">
        <FigureTile label="Total Closed" value={figures?.ended ?? null} />
        <FigureTile label="Won" value={figures?.wins ?? null} />
        <FigureTile label="Lost" value={figures?.losses ?? null} />
      </FigureRow>
      {winRate !== null && (
        <div className="flex items-center gap-3">
          <Progress
            value={winRate}
            aria-label="Win rate"
            className={winRateVariant(winRate) === "buy" ? "*:bg-buy" : "*:bg-sell"}
          />
          <span
            className={cn(
              "figure shrink-0 text-sm font-bold",
              winRateVariant(winRate) === "buy" ? "text-buy" : "text-sell",
            )}
          >
            {winRate}% WR
          </span>
        </div>
      )}
    </Panel>
  );
}

function Distribution({ recent }: RecentProps) {
  // Null and empty differ here: a failed read gets a sentence, while an empty list gives the panel
  // without rows.
  if (!recent) {
    return (
      <Panel title="Signal Distribution">
        <p className="text-xs text-muted-foreground">The latest signals couldn't be read.</p>
      </Panel>
    );
  }
  const signals = recent.newest;
  // Keeps the order of `assetTypes`, not that of the counts. A signal of a type outside that list
  // gets no row but still counts in the total by which the shares are divided.
  const counts = assetTypes.map((type) => ({
    type,
    count: signals.filter(({ asset_type }) => asset_type === type).length,
  }));
  // Types without signals are dropped first, so a share is computed just where `signals.length` is
  // above 0. For 3 of 8 signals the bar stands at 38, rounded from 37.5; rounded shares need not
  // add up to 100.
  return (
    <Panel title="Signal Distribution" caption="The latest signals of all providers">
      <ul className="space-y-2">
        {counts
          .filter(({ count }) => count > 0)
          .map(({ type, count }) => (
            <li key={type} className="grid grid-cols-[6.5rem_minmax(0,1fr)_1.5rem] items-center gap-2 text-xs">
              <span className="text-muted-foreground uppercase">{type}</span>
              <Progress value={Math.round((count / signals.length) * 100)} aria-hidden />
              <span className="figure text-right font-semibold text-foreground">{count}</span>
            </li>
          ))}
      </ul>
    </Panel>
  );
}

/**
 * The address doubles as the React key in `QuickAccess`, so each may appear once. The icon is
 * bound there to a capitalised name, because JSX would take a lowercase one for an HTML tag.
 */
const ways: [label: string, icon: LucideIcon, to: Address][] = [
  ["Signals Explorer", Signal, "/signals-explorer"],
  ["Marketplace", Store, "/marketplace"],
  ["My Saved Signals", Bookmark, "/community/bookmarks?tab=signals"],
  ["Alert Settings", Bell, "/notifications"],
];

const QuickAccess = () => (
  <Panel title="Quick Access" className="md:col-span-2">
    <ul className="grid gap-2 sm:grid-cols-2 lg:grid-cols-4">
      {ways.map(([label, Icon, to]) => (
        <li key={to}>
          <LocaleLink
            to={to}
            className="flex h-11 items-center gap-2.5 rounded-sm border px-3 text-xs font-medium text-foreground transition-colors hover:border-primary/30 hover:bg-secondary"
          >
            <Icon className="size-4 text-primary" aria-hidden />
            {label}
            <ChevronRight className="ml-auto size-3.5 text-muted-foreground" aria-hidden />
          </LocaleLink>
        </li>
      ))}
    </ul>
  </Panel>
);
