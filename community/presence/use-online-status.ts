import { skipToken, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import { isOnline } from "../people";

async function readLastSeen(userId: string): Promise<string | null> {
  const profiles = getBackendClient().from("profiles");
  const profile = await oneOrNone(profiles.select("last_seen_at").eq("user_id", userId).maybeSingle());
  return profile?.last_seen_at ?? null;
}

/** When somebody was last in the community, and whether that is now. */
export function useOnlineStatus(userId: string | null): { lastSeenAt: string | null; isOnline: boolean } {
  const { data: lastSeenAt = null } = useQuery({
    queryKey: ["presence", userId],
    meta: { shows: ["profiles"] },
    queryFn: userId ? () => readLastSeen(userId) : skipToken,
    staleTime: 15_000,
    refetchOnMount: true,
    refetchInterval: 30_000,
    // Renders after every read, even if the answer is the same: whether somebody is online also depends on how long ago
    // that time is.
    notifyOnChangeProps: ["dataUpdatedAt", "errorUpdatedAt"],
  });
  return { lastSeenAt, isOnline: isOnline(lastSeenAt) };
}
