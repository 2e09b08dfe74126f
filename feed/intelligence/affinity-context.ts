import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { UserAffinityContext } from "~/feed/ranking/rankable-signal";

async function readAffinity(userId: string): Promise<UserAffinityContext> {
  const client = getBackendClient();
  const [followed, subscribed] = await Promise.all([
    client.from("provider_followers").select("provider_id").eq("user_id", userId),
    client.from("provider_subscriptions").select("provider_id").eq("user_id", userId).eq("status", "active"),
  ]);
  // A failed read counts as empty: the feed is then only ordered less well.
  const idsOf = ({ data }: { data: { provider_id: string }[] | null }) =>
    new Set(data?.map(({ provider_id }) => provider_id));
  return { followedProviderIds: idsOf(followed), subscribedProviderIds: idsOf(subscribed) };
}

/** What providers are to one user, for the ranking. */
export const affinityContext = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["user-affinity-context", userId],
    meta: { shows: ["provider_followers", "provider_subscriptions"] },
    queryFn: userId ? () => readAffinity(userId) : skipToken,
  });
