/*
 * Shows the provider's main figures as a row of tiles. Two queries run independently, and
 * performanceTiles makes tiles from whatever has come so far, so one slow read doesn't hold back
 * the rest.
 */
import { useQuery } from "@tanstack/react-query";
import { FigureRow } from "~/ui/figure-tile";
import { UnreadNote } from "~/ui/unread-note";
import { activeSignals, providerWeeklyStats } from "./home-reads";
import { KpiCard } from "./kpi-card";
import { performanceTiles } from "./performance-tiles";
import { SectionHeading } from "./section-heading";

interface PerformanceProps {
  provider: { id: string; win_rate: number | null; followers_count: number | null };
}

export function Performance({ provider }: PerformanceProps) {
  const active = useQuery(activeSignals(provider.id));
  const stats = useQuery(providerWeeklyStats(provider.id));
  // Counts only queries that failed with nothing to show. One that fails on a later refresh still
  // has its earlier data, so those figures stay without a note.
  const unread = [active, stats].filter(({ data, isError }) => isError && !data);
  // The length stays undefined until the signals are read, since 0 would say that there are none.
  // A tile still without a value gets a dash once a read has failed.
  const tiles = performanceTiles({ provider, activeSignals: active.data?.length, stats: stats.data });
  return (
    <section aria-labelledby="performance" className="flex flex-col gap-3">
      <SectionHeading id="performance" title="Performance" link={["Detailed analytics", "/provider/performance"]} />
      {unread.length > 0 && (
        <UnreadNote onRetry={() => unread.map(({ refetch }) => refetch())}>
          Your latest figures couldn't be read.
        </UnreadNote>
      )}
      <FigureRow>
        {tiles.map((tile) => (
          <KpiCard key={tile.label} {...tile} value={tile.value ?? (unread.length > 0 ? "—" : undefined)} />
        ))}
      </FigureRow>
      {stats.isPending && (
        <p role="status" className="sr-only">
          Loading weekly performance deltas
        </p>
      )}
    </section>
  );
}
