/*
 * Lists a provider's planned streams, each with a button to start it and one to delete it.
 * Starting hands the row to the caller, while deleting runs here and names `live_streams` as
 * changed.
 */
import { useMutation, useQuery } from "@tanstack/react-query";
import { Play, Trash2 } from "lucide-react";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { SubmitButton } from "~/ui/submit-button";
import type { LiveStream } from "../live-stream";
import { streamTime } from "../stream-time";
import { deleteScheduledStream, scheduledStreams } from "./own-streams";
import { StreamList, StreamRows } from "./stream-list";

interface ScheduledStreamsProps {
  providerId: string;
  onStart: (stream: LiveStream) => void;
}

/**
 * The streams that are planned. An entry stays when its provider goes live from it, since it may have been announced
 * for later.
 */
export function ScheduledStreams({ providerId, onStart }: ScheduledStreamsProps) {
  // The empty default also covers loading and a failed first fetch, so nothing is drawn then
  // either.
  const { data: streams = [] } = useQuery(scheduledStreams(providerId));
  // One mutation serves all rows. `variables` holds the id last passed to it, so while stream "a"
  // is being deleted only its button is busy and that of "b" is not.
  const remove = useMutation({
    mutationFn: deleteScheduledStream,
    meta: {
      changes: ["live_streams"],
      done: "Scheduled stream deleted",
      failed: "Failed to delete scheduled stream",
      reason: "unsaid",
    },
  });
  // Has to stay below the hooks, which React needs to run in the same order on each render.
  if (streams.length === 0) return null;
  // The query asks for a `scheduled_at` from now on, which no null satisfies, so the empty text
  // only settles the column's nullable type.
  return (
    <StreamList title="Scheduled Streams">
      <StreamRows streams={streams} when={(stream) => streamTime(stream.scheduled_at ?? "")}>
        {(stream) => (
          <>
            <Badge variant="secondary">Scheduled</Badge>
            <Button variant="ghost" size="icon" aria-label="Start scheduled stream" onClick={() => onStart(stream)}>
              <Play aria-hidden />
            </Button>
            <SubmitButton
              type="button"
              icon={Trash2}
              variant="ghost"
              size="icon"
              aria-label="Delete scheduled stream"
              isBusy={remove.isPending && remove.variables === stream.id}
              onClick={() => remove.mutate(stream.id)}
            />
          </>
        )}
      </StreamRows>
    </StreamList>
  );
}
