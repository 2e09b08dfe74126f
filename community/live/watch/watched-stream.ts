/*
 * Defines the queries of the watch page: the stream itself, the live streams recommended next to
 * it, and whether the user follows a provider. Each names the tables it shows in `meta`, by which
 * cached reads are found when those tables change.
 */
import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { rowsOf } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { isFollowed } from "~/discovery/profile/use-profile-follow";
import { streamsWithProvider } from "../live-stream";

const minute = 60_000;

/** Read again every minute: so its viewers learn that it has ended. */
export const watchedStream = (id: string | undefined) =>
  queryOptions({
    queryKey: ["live-stream", id],
    meta: { shows: ["live_streams", "providers"] },
    queryFn: id ? () => rowsOf(streamsWithProvider().eq("id", id).single()) : skipToken,
    refetchInterval: minute,
    staleTime: minute / 2,
    refetchOnMount: true,
  });

export const recommendedStreams = queryOptions({
  queryKey: ["sidebar-live-streams"],
  meta: { shows: ["live_streams", "providers"] },
  // The eight live streams with the highest viewer counts. They are read half as often as the
  // watched stream.
  queryFn: () =>
    rowsOf(streamsWithProvider().eq("status", "live").order("viewer_count", { ascending: false }).limit(8)),
  refetchInterval: 2 * minute,
  refetchOnMount: true,
});

/**
 * The user's id is part of the key, so one account never gets another's cached answer. For a guest
 * nothing is read, and the query stays pending.
 */
export function useIsFollowing(providerId: string) {
  const userId = useAuth().user?.id;
  return useQuery({
    queryKey: ["provider-following", userId, providerId],
    meta: { shows: ["provider_followers"] },
    queryFn: userId ? () => isFollowed(userId, providerId) : skipToken,
  });
}
