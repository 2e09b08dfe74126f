import { useMutation, useQuery } from "@tanstack/react-query";
import { TriangleAlert } from "lucide-react";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { useListFocus } from "~/ui/use-list-focus";
import { streamTime } from "../stream-time";
import { markEnded, pastBroadcasts } from "./own-streams";

interface UnendedStreamsProps {
  providerId: string;
  /** The stream that is on air from this page. */
  currentId: string | undefined;
}

/** Offers to end streams that still count as live because their device lost its power or its network. */
export function UnendedStreams({ providerId, currentId }: UnendedStreamsProps) {
  const { data: streams = [], isFetchedAfterMount } = useQuery(pastBroadcasts(providerId));
  const end = useMutation({
    mutationFn: (id: string) => markEnded(id),
    meta: { changes: ["live_streams"], done: "Stream ended", failed: "Failed to end stream cleanly", reason: "unsaid" },
  });
  const unended = isFetchedAfterMount ? streams.filter(({ id, status }) => status === "live" && id !== currentId) : [];
  const list = useListFocus<HTMLDivElement>(unended.length);
  return (
    // While it is empty it takes no room in the page, but can still hold the focus.
    <div ref={list} tabIndex={-1} className="flex flex-col gap-4 outline-hidden empty:absolute">
      {unended.map(({ id, title, started_at }) => (
        <Card key={id} role="status" className="flex flex-wrap items-center gap-x-3 gap-y-2 border-warning/40 p-3">
          <TriangleAlert aria-hidden className="size-4 shrink-0 text-warning" />
          <div className="min-w-48 flex-1 text-xs">
            <p className="font-semibold wrap-anywhere">"{title}" is still live</p>
            <p className="mt-0.5 text-muted-foreground">
              {started_at && `On air since ${streamTime(started_at)}. `}End it, unless you are streaming from another
              tab or device.
            </p>
          </div>
          <Button variant="outline" disabled={end.isPending && end.variables === id} onClick={() => end.mutate(id)}>
            End Stream
          </Button>
        </Card>
      ))}
    </div>
  );
}
