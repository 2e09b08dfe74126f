/*
 * Reads the thirty newest streams together with the provider's name; the id settles equal times,
 * so the order is stable.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";

/** The newest streams, and whose they are. */
export const newestStreams = queryOptions({
  queryKey: ["admin-live-streams"],
  meta: { shows: ["live_streams", "providers"] },
  queryFn: () =>
    rowsOf(
      getBackendClient()
        .from("live_streams")
        .select("*, providers(name)")
        .order("created_at", { ascending: false })
        .order("id")
        .limit(30),
    ),
  refetchOnMount: "always",
});

/**
 * Follows the select, joined provider included, so both can't drift apart.
 */
export type LiveStream = Awaited<ReturnType<NonNullable<typeof newestStreams.queryFn>>>[number];
