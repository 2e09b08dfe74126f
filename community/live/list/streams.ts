/*
 * Defines the queries for streams on air, planned and recorded. Their keys are fixed, so
 * components that use the same one share its cached rows, and each row carries its provider.
 */
import { queryOptions } from "@tanstack/react-query";
import { allRows, rowsOf } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";
import { streamsWithProvider } from "../live-stream";

const minute = 60_000;

/** Everything that is on air, the latest first. */
export const liveStreams = queryOptions({
  queryKey: ["all-live-streams"],
  meta: { shows: ["live_streams", "providers"] },
  // Ordering by `id` as well settles ties in `started_at`, so that consecutive ranges don't repeat
  // or skip a row.
  queryFn: () =>
    allRows((from, to) =>
      streamsWithProvider().eq("status", "live").order("started_at", { ascending: false }).order("id").range(from, to),
    ),
  refetchInterval: 2 * minute,
  staleTime: minute,
  refetchOnMount: true,
});

export const upcomingStreams = queryOptions({
  queryKey: ["upcoming-streams"],
  meta: { shows: ["live_streams", "providers"] },
  // The time is read at each fetch, so refetching drops streams whose moment has passed.
  queryFn: () =>
    rowsOf(
      streamsWithProvider()
        .eq("status", "idle")
        .gte("scheduled_at", rightNow().toISOString())
        .order("scheduled_at")
        .limit(6),
    ),
  refetchInterval: minute,
});

export const recordedStreams = queryOptions({
  queryKey: ["vod-streams"],
  meta: { shows: ["live_streams", "providers"] },
  queryFn: () =>
    rowsOf(
      streamsWithProvider()
        .eq("status", "ended")
        .not("recording_url", "is", null)
        .order("ended_at", { ascending: false })
        .limit(12),
    ),
});
