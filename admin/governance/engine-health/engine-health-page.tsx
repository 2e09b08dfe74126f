import { useQuery } from "@tanstack/react-query";
import { Activity, Cpu } from "lucide-react";
import { AdminPage } from "~/admin/admin-page";
import { RefreshButton } from "~/admin/refresh-button";
import { EmptyState } from "~/ui/empty-state";
import { clockTime } from "~/ui/format/dates";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { UnreadNote } from "~/ui/unread-note";
import { CycleTotals } from "./cycle-totals";
import { EngineFigures } from "./engine-figures";
import { engineCycles } from "./engine-reads";
import { engineSummary } from "./engine-summary";
import { LostDispatchCard } from "./lost-dispatch-card";
import { RecentTicksCard } from "./recent-ticks-card";

export function EngineHealthPage() {
  const cycles = useQuery(engineCycles);
  return (
    <AdminPage
      title="Signal engine health"
      subtitle="Live telemetry from validate-signals. Every row is one cron tick."
      icon={Activity}
      actions={<RefreshButton reads={[cycles]} />}
    >
      {cycles.isRefetchError && (
        <UnreadNote onRetry={cycles.refetch}>
          The newest ticks couldn't be read. What stands here is from {clockTime(cycles.dataUpdatedAt)}.
        </UnreadNote>
      )}
      <QueryView
        query={cycles}
        loading={
          <>
            <Skeleton className="h-20" />
            <Skeleton className="h-32" />
            <Skeleton className="h-96" />
          </>
        }
        isEmpty={() => false}
      >
        {([latest, ...earlier]) => {
          if (!latest) {
            return (
              <>
                <EmptyState icon={Cpu} title="No engine cycles recorded yet." />
                <LostDispatchCard />
              </>
            );
          }
          const rows = [latest, ...earlier];
          const summary = engineSummary(rows);
          return (
            <>
              <EngineFigures latest={latest} summary={summary} isCurrent={!cycles.isRefetchError} />
              <CycleTotals count={rows.length} summary={summary} />
              <LostDispatchCard />
              <RecentTicksCard cycles={rows.slice(0, 30)} />
            </>
          );
        }}
      </QueryView>
    </AdminPage>
  );
}
