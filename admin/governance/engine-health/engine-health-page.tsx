/*
 * Puts the engine's telemetry on one page, all of it drawn from a single read of the newest
 * cycles. The rows are summed up once and the result is shared by the tiles and the totals. Lost
 * notices and the silent feed have their own queries, so they don't depend on that read. The card
 * of lost notices has two places, among the figures when there are cycles and below them when
 * there are none, and the conditions keep it from showing twice.
 */
import { useQuery } from "@tanstack/react-query";
import { Activity, Cpu } from "lucide-react";
import { AdminPage } from "~/admin/admin-page";
import { RefreshButton } from "~/admin/refresh-button";
import { EmptyState } from "~/ui/empty-state";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { OutdatedNote } from "../outdated-note";
import { CycleTotals } from "./cycle-totals";
import { EngineFigures } from "./engine-figures";
import { engineCycles } from "./engine-reads";
import { engineSummary } from "./engine-summary";
import { LostDispatchCard } from "./lost-dispatch-card";
import { RecentTicksCard } from "./recent-ticks-card";
import { SilentFeedNote } from "./silent-feed-note";

export function EngineHealthPage() {
  const cycles = useQuery(engineCycles);
  return (
    <AdminPage
      title="Signal engine health"
      subtitle="Live telemetry from validate-signals. Every row is one cron tick."
      icon={Activity}
      actions={<RefreshButton reads={[cycles]} />}
    >
      <OutdatedNote query={cycles} />
      <SilentFeedNote />
      <QueryView
        query={cycles}
        loading={
          <>
            <Skeleton className="h-20" />
            <Skeleton className="h-32" />
            <Skeleton className="h-96" />
          </>
        }
        empty={<EmptyState icon={Cpu} title="No engine cycles recorded yet." />}
      >
        {(rows) => {
          // Sums up all rows read, while the table of recent ticks gets the newest 30.
          const summary = engineSummary(rows);
          // The first row is the newest cycle, because engineCycles sorts by start time in
          // descending order.
          return (
            <>
              <EngineFigures lastTick={rows[0]?.started_at} summary={summary} isCurrent={!cycles.isRefetchError} />
              <CycleTotals count={rows.length} summary={summary} />
              <LostDispatchCard />
              <RecentTicksCard cycles={rows.slice(0, 30)} />
            </>
          );
        }}
      </QueryView>
      {/* Lost notices are also shown while nothing is known of the engine. */}
      {!cycles.isPending && !cycles.data?.length && <LostDispatchCard />}
    </AdminPage>
  );
}
