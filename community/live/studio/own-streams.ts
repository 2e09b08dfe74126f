import { queryOptions } from "@tanstack/react-query";
import { getBackendClient, type partingClient } from "~/core/backend/client";
import type { TablesUpdate } from "~/core/backend/database.gen";
import { allRows, oneOrNone, rowsOf, savedRow } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";
import type { LiveStream } from "../live-stream";

const streams = (client = getBackendClient()) => client.from("live_streams");

export const pastBroadcasts = (providerId: string) =>
  queryOptions({
    queryKey: ["provider-streams", providerId, "recent"],
    meta: { shows: ["live_streams"] },
    queryFn: () =>
      rowsOf(
        streams()
          .select("*")
          .eq("provider_id", providerId)
          .neq("status", "idle")
          .order("created_at", { ascending: false })
          .limit(10),
      ),
    // Each time it is opened, the studio checks whether a stream was left without being ended.
    refetchOnMount: "always",
  });

export const scheduledStreams = (providerId: string) =>
  queryOptions({
    queryKey: ["scheduled-streams", providerId],
    meta: { shows: ["live_streams"] },
    queryFn: () =>
      allRows((from, to) =>
        streams()
          .select("*")
          .eq("provider_id", providerId)
          .eq("status", "idle")
          .gte("scheduled_at", rightNow().toISOString())
          .order("scheduled_at")
          .order("id")
          .range(from, to),
      ),
  });

export interface ScheduledEntry {
  title: string;
  description: string;
  /** As date and time fields write them, in the provider's time zone. */
  date: string;
  time: string;
}

export async function scheduleStream(providerId: string, entry: ScheduledEntry): Promise<void> {
  const moment = new Date(`${entry.date}T${entry.time}`);
  if (moment <= rightNow()) throw new Error("Scheduled time must be in the future");
  const { title, description } = entry;
  await rowsOf(
    streams().insert({
      provider_id: providerId,
      title,
      description: description || null,
      status: "idle",
      scheduled_at: moment.toISOString(),
    }),
  );
}

export async function deleteScheduledStream(id: string): Promise<void> {
  await savedRow(streams().delete().eq("id", id).select("id").maybeSingle(), "The stream is not there any more");
}

export const insertLiveStream = (stream: { provider_id: string; title: string; description: string }) =>
  rowsOf(
    streams()
      .insert({ ...stream, status: "live", started_at: rightNow().toISOString() })
      .select("*")
      .single(),
  );

/**
 * Ends a stream. Its length is left out where the stream was left without being ended, since nobody knows it. A stream
 * that staff or another studio has ended meanwhile stays as they left it.
 */
export async function markEnded(
  id: string,
  figures: Pick<TablesUpdate<"live_streams">, "duration_seconds"> = {},
  client?: ReturnType<typeof partingClient>,
): Promise<LiveStream> {
  const ended = await oneOrNone(
    streams(client)
      .update({ status: "ended", ended_at: rightNow().toISOString(), is_recording: false, ...figures })
      .eq("id", id)
      .eq("status", "live")
      .select("*")
      .maybeSingle(),
  );
  if (ended) return ended;
  return savedRow(
    streams(client).select("*").eq("id", id).neq("status", "live").maybeSingle(),
    "The stream is still live",
  );
}

/** A failure is ignored, since only the recording itself matters. */
export async function markRecording(id: string, isRecording: boolean): Promise<void> {
  await streams().update({ is_recording: isRecording }).eq("id", id);
}
