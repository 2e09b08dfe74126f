/*
 * Lists a provider's latest streams with their start, status and viewers. `QueryView` gets the
 * query along with what to show while it loads, fails or finds nothing, and the rows are drawn
 * from its data.
 */
import { useQuery } from "@tanstack/react-query";
import { Users, Video } from "lucide-react";
import { Badge } from "~/ui/badge";
import { EmptyState } from "~/ui/empty-state";
import { grouped } from "~/ui/format/counts";
import { QueryView } from "~/ui/query-view";
import { Spinner } from "~/ui/spinner";
import { streamTime } from "../stream-time";
import { pastBroadcasts } from "./own-streams";
import { StreamList, StreamRows } from "./stream-list";

export function PastBroadcasts({ providerId }: { providerId: string }) {
  // The query leaves out only idle streams, so one that is on air appears here too, with a
  // highlighted LIVE badge; other statuses are shown as they are stored. The VOD badge depends on
  // the recording's address, not on the status. Unlike on the public cards, a viewer count of 0 is
  // shown.
  return (
    <StreamList title="Past Broadcasts">
      <QueryView
        query={useQuery(pastBroadcasts(providerId))}
        loading={
          <div role="status" aria-label="Loading" className="flex h-40 items-center justify-center">
            <Spinner />
          </div>
        }
        failed={{ title: "Couldn't load your broadcasts" }}
        empty={
          <EmptyState icon={Video} title="No past broadcasts yet" text="Your streams will appear here after they end" />
        }
      >
        {(streams) => (
          <StreamRows
            streams={streams}
            when={({ started_at }) => (started_at ? streamTime(started_at) : "Not started")}
          >
            {({ status, recording_url, viewer_count }) => (
              <>
                {recording_url && <Badge variant="outline">VOD</Badge>}
                <Badge variant={status === "live" ? "sell" : "secondary"}>{status === "live" ? "LIVE" : status}</Badge>
                <span className="flex min-w-10 items-center justify-end gap-1 text-xs text-muted-foreground">
                  <Users role="img" aria-label="Viewers" className="size-3" />
                  <span className="figure">{grouped(viewer_count)}</span>
                </span>
              </>
            )}
          </StreamRows>
        )}
      </QueryView>
    </StreamList>
  );
}
