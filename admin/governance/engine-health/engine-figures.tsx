/*
 * Shows the state of the engine as a row of tiles: the age of its newest cycle, its modes, its
 * speed and the notices that got lost. Most figures come from the summary passed in, but the lost
 * notices have a query of their own, and the age is worked out from the clock.
 */
import { useQuery } from "@tanstack/react-query";
import { CircleCheck, Clock, Gauge, Radio, Send, TriangleAlert } from "lucide-react";
import type { ReactNode } from "react";
import { useNow } from "~/core/use-now";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { timeAgo } from "~/ui/format/dates";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { lostDispatchCount } from "./engine-reads";
import { engineState, type engineSummary, tickAge } from "./engine-summary";

interface EngineFiguresProps {
  /** When the newest cycle began. */
  lastTick: string | undefined;
  /**
   * Cycles in a mode other than live and dry_run are in neither of the two mode counts, so these
   * may add up to less than the cycles read.
   */
  summary: ReturnType<typeof engineSummary>;
  /** False when the newest figures couldn't be read: nobody knows then whether the engine still runs. */
  isCurrent: boolean;
}

const Unit = ({ children }: { children: ReactNode }) => (
  <span className="font-sans text-xs font-medium tracking-normal text-muted-foreground [word-spacing:normal]">
    {children}
  </span>
);

export function EngineFigures({ lastTick, summary, isCurrent }: EngineFiguresProps) {
  // Can fail without the other tiles. The tile then gets null, and undefined while the first count
  // is still loading.
  const lost = useQuery(lostDispatchCount);
  return (
    <FigureRow className="grid-cols-1 sm:grid-cols-2 xl:grid-cols-4">
      {lastTick && <LastTick startedAt={lastTick} isCurrent={isCurrent} />}
      <FigureTile
        icon={Radio}
        label="Mode (last 100 ticks)"
        value={
          <span>
            {summary.live}
            <Unit> live / </Unit>
            {summary.dry}
            <Unit> dry_run</Unit>
          </span>
        }
      />
      <FigureTile
        icon={Gauge}
        label="Cycle duration"
        value={
          <span>
            {summary.p50}
            <Unit>ms p50 / </Unit>
            {summary.p95}
            <Unit>ms p95</Unit>
          </span>
        }
      />
      <FigureTile
        icon={Send}
        label="Unreplayed dispatch failures"
        value={lost.isError ? null : lost.data}
        className={lost.data ? "text-sell" : undefined}
      />
    </FigureRow>
  );
}

/**
 * The keys are the states that engineState returns.
 */
const looks: StatusLooks = {
  stalled: ["stalled", "destructive", TriangleAlert],
  slowing: ["slowing", "warning"],
  healthy: ["healthy", "success", CircleCheck],
};

/** The age of the newest cycle, which goes up every second even if nothing new is read. */
function LastTick({ startedAt, isCurrent }: { startedAt: string; isCurrent: boolean }) {
  // Without a current reading the age still grows, but no state is shown: failed reads alone would
  // otherwise turn a healthy engine into a stalled one after 180 seconds.
  const age = tickAge(startedAt, useNow());
  return (
    <FigureTile
      icon={Clock}
      label="Last tick"
      value={
        <>
          {age < 60 ? `${age}s ago` : timeAgo(startedAt)}
          {isCurrent && <StatusBadge status={engineState(age)} looks={looks} />}
        </>
      }
    />
  );
}
