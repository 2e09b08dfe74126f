/*
 * Shows the log of system events with tiles, two filters and a table. The filters set one
 * `choice`, from which `useSystemEvents` makes a single result that holds read and live events
 * together. Tiles and table both draw on that result, so a new event changes them in the same
 * render. The tables of labels, looks and columns stand outside the component because they don't
 * depend on its state.
 */
import { Activity, BarChart3, Database, FileText, type LucideIcon, TriangleAlert, Users } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { RefreshButton } from "~/admin/refresh-button";
import { FilterSelect } from "~/core/filter-select";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { type Column, DataTable, LoadingTable } from "~/ui/data-table";
import { EmptyState } from "~/ui/empty-state";
import { asWords } from "~/ui/format/capitalized";
import { dateText } from "~/ui/format/dates";
import { PulsingDot } from "~/ui/pulsing-dot";
import { QueryView } from "~/ui/query-view";
import { scrollStop } from "~/ui/scroll-stop";
import { TableCard } from "~/ui/table-card";
import type { AnalyticsTimeRange, LogChoice, SystemAnalyticsEvent } from "./analytics-log";
import { useSystemEvents } from "./use-system-events";

/**
 * The first of each pair is compared with `metric_type`, except "all", which the query and the
 * merge take to mean no filter.
 */
const types: [string, string][] = [
  ["all", "All Metrics"],
  ["user_activity", "User Activity"],
  ["content_metrics", "Content Metrics"],
  ["error_monitoring", "Error Monitoring"],
  ["database_metrics", "Database Metrics"],
];

/**
 * The values are the keys for which the log knows how to work out a start time.
 */
const ranges: [AnalyticsTimeRange, string][] = [
  ["1h", "Last Hour"],
  ["24h", "Last 24 Hours"],
  ["7d", "Last 7 Days"],
  ["30d", "Last 30 Days"],
];

/** What happens on the platform, as it happens. */
export function SystemAnalyticsPage() {
  // Type and range are kept together, since they are passed on as one choice. Each filter spreads
  // the old value and replaces only its own part, so changing the range keeps the type.
  const [choice, setChoice] = useState<LogChoice>({ type: "all", range: "24h" });
  const events = useSystemEvents(choice);
  return (
    <AdminPage
      title="System Analytics"
      subtitle="Real-time monitoring of system events and metrics"
      icon={BarChart3}
      actions={
        <>
          <Badge variant="success" role="img" aria-label="Realtime connection active">
            <PulsingDot className="bg-success" /> Live
          </Badge>
          <RefreshButton reads={[events]} />
        </>
      }
    >
      <FigureTiles query={events} tiles={tiles} />
      <div className="flex flex-wrap gap-2">
        <FilterSelect
          name="Filter by metric type"
          value={choice.type}
          options={types}
          onChange={(type) => setChoice({ ...choice, type })}
        />
        <FilterSelect
          name="Filter by time range"
          value={choice.range}
          options={ranges}
          onChange={(range) => setChoice({ ...choice, range })}
        />
      </div>
      <TableCard title="Event Log">
        <QueryView
          query={events}
          loading={<LoadingTable name="analytics events" columns={columns} />}
          failed={{ className: "m-3 mt-0" }}
          empty={
            <EmptyState
              icon={Activity}
              title="No analytics events found"
              text="Events will appear here in real-time"
              className="m-3 mt-0"
            />
          }
        >
          {(log) => (
            <div ref={scrollStop} className="-outline-offset-2 sm:max-h-125 sm:overflow-y-auto">
              <DataTable name="Event Log" rows={log} columns={columns} />
            </div>
          )}
        </QueryView>
      </TableCard>
    </AdminPage>
  );
}

/**
 * Takes the type first and gives back a function of the log, the form a tile's `value` needs. It
 * counts only within the current choice: with "error_monitoring" chosen, the tile for user
 * activity shows 0.
 */
const countOf = (type: string) => (log: SystemAnalyticsEvent[]) =>
  log.filter(({ metric_type }) => metric_type === type).length;

/**
 * "database_metrics" and unknown types have no tile of their own, so the other three needn't add
 * up to the total.
 */
const tiles: Tile<SystemAnalyticsEvent[]>[] = [
  { label: "Total Events", icon: Activity, value: (log) => log.length, note: () => "In selected period" },
  { label: "User Activity", icon: Users, value: countOf("user_activity"), note: () => "Signups & logins" },
  { label: "Content Events", icon: FileText, value: countOf("content_metrics"), note: () => "Posts & signals" },
  { label: "Errors", icon: TriangleAlert, value: countOf("error_monitoring"), note: () => "System alerts" },
];

/** How events are shown, by type. A map, since anybody can log an event with any text as its type. */
const looks = new Map<string, [look: string, LucideIcon]>([
  ["user_activity", ["border-forex/20 bg-forex/10 text-forex", Users]],
  ["content_metrics", ["border-brand-green/20 bg-brand-green/10 text-brand-green", FileText]],
  ["error_monitoring", ["border-brand-red/20 bg-brand-red/10 text-brand-red", TriangleAlert]],
  ["database_metrics", ["border-stocks/20 bg-stocks/10 text-stocks", Database]],
]);

/**
 * A type missing from `looks` gets muted colours and the general icon, but its text is still
 * shown.
 */
function TypeBadge({ type }: { type: string }) {
  // With a plain object, a type such as "constructor" would find an inherited member and not reach
  // the fallback; a map only finds what was put in.
  const [look, Icon] = looks.get(type) ?? ["bg-muted text-muted-foreground", Activity];
  return (
    <Badge variant="outline" className={cn("whitespace-nowrap", look)}>
      <Icon aria-hidden className="size-3" />
      {type.replace("_", " ")}
    </Badge>
  );
}

/**
 * Used for the rows and for the loading table alike, so both have the same headings. Being
 * constant, it keeps its identity when live events make the page render again.
 */
const columns: Column<SystemAnalyticsEvent>[] = [
  {
    head: "Timestamp",
    // Shows seconds, as events can follow each other closely, and digits of equal width so that
    // the times line up.
    cell: ({ created_at }) => (
      <span className="whitespace-nowrap text-muted-foreground tabular-nums">
        {dateText(created_at, "MMM d, HH:mm:ss")}
      </span>
    ),
  },
  { head: "Type", cell: ({ metric_type }) => <TypeBadge type={metric_type} /> },
  {
    head: "Event",
    cell: ({ metric_name }) => <span className="font-medium text-foreground">{asWords(metric_name)}</span>,
  },
  { head: "Value", cell: ({ metric_value }) => <span className="figure">{metric_value}</span> },
  {
    head: "Details",
    cell: ({ metadata }) => {
      // Only null counts as no details. An empty object is still written out, as "{}".
      if (metadata === null) return "-";
      // Without an indent argument the JSON comes out on one line, which the cell cuts short; the
      // title holds the whole text.
      const text = JSON.stringify(metadata);
      return (
        <span title={text} className="block max-w-50 truncate font-mono text-muted-foreground">
          {text}
        </span>
      );
    },
  },
];
