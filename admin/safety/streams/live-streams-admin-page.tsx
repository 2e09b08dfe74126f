/*
 * Shows the newest streams as a row of figures and a table, with buttons to stop those that are on
 * or planned. One query feeds both the tiles and the table, so they agree with each other. The
 * table leaves the actions themselves to `StreamButtons`.
 */
import { useQuery } from "@tanstack/react-query";
import { Radio, Video } from "lucide-react";
import { AdminPage } from "~/admin/admin-page";
import { dayColumn } from "~/admin/day-column";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { QueryTable } from "~/admin/query-table";
import { totalOf } from "~/admin/total-of";
import { withStatus } from "~/admin/with-status";
import type { Column } from "~/ui/data-table";
import { grouped } from "~/ui/format/counts";
import { StatusBadge, type StatusLooks } from "~/ui/status-badge";
import { type LiveStream, newestStreams } from "./newest-streams";
import { StreamButtons } from "./stream-buttons";

/**
 * Each figure is computed from the streams the query returned, which are thirty at most. The
 * viewers are added up over all of these, whatever their status.
 */
const tiles: Tile<LiveStream[]>[] = [
  { label: "Total Streams", value: (streams) => streams.length },
  { label: "Currently Live", value: (streams) => withStatus(streams, "live").length },
  { label: "Scheduled", value: (streams) => withStatus(streams, "scheduled").length },
  { label: "Total Viewers", value: (streams) => totalOf(streams, ({ viewer_count }) => viewer_count) },
];

/**
 * Only the statuses that can still be acted on have a look of their own. Others, such as "ended"
 * or "banned", get the muted badge.
 */
const looks: StatusLooks = {
  live: ["LIVE", "destructive", Radio],
  scheduled: ["scheduled", "medium"],
};

/**
 * The date is the start of the stream, or its creation if it has no start yet, so a scheduled
 * stream doesn't show an empty day.
 */
const columns: Column<LiveStream>[] = [
  {
    head: "Title",
    // Long titles are cut off, so the full text is kept in the tooltip.
    cell: ({ title }) => (
      <span title={title} className="block max-w-80 truncate font-medium text-foreground">
        {title}
      </span>
    ),
  },
  { head: "Status", cell: ({ status }) => <StatusBadge status={status} looks={looks} otherwise="muted" /> },
  { head: "Viewers", isEnd: true, cell: ({ viewer_count }) => <span className="figure">{grouped(viewer_count)}</span> },
  dayColumn("Date", ({ started_at, created_at }) => started_at ?? created_at),
  {
    head: "Actions",
    isEnd: true,
    // For any other status this is false, which React renders as an empty cell.
    cell: (stream) => (stream.status === "live" || stream.status === "scheduled") && <StreamButtons stream={stream} />,
  },
];

/** What providers broadcast, and the way to end it. */
export function LiveStreamsAdminPage() {
  const streams = useQuery(newestStreams);
  return (
    <AdminPage title="Live Streams" subtitle="Monitor and manage live streaming sessions" icon={Video}>
      <FigureTiles query={streams} tiles={tiles} />
      <QueryTable
        title="Stream History"
        query={streams}
        columns={columns}
        empty={{ icon: Video, title: "No live streams found" }}
      />
    </AdminPage>
  );
}
