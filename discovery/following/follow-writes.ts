import { accountKeys } from "~/auth/keys";
import { membershipReads } from "~/community/keys";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { feedKeys } from "~/feed/keys";
import { journalKeys } from "~/journal/keys";
import { discoveryKeys } from "../keys";

const follows = () => getBackendClient().from("provider_followers");

/** Following somebody a second time is refused. */
export async function followProvider(userId: string, providerId: string): Promise<void> {
  await rowsOf(follows().insert({ user_id: userId, provider_id: providerId }));
}

/** Whoever is followed already, perhaps from another device, stays so. */
export async function keepFollowing(userId: string, providerId: string): Promise<void> {
  const row = { user_id: userId, provider_id: providerId };
  await rowsOf(follows().upsert(row, { onConflict: "user_id,provider_id", ignoreDuplicates: true }));
}

/** Whoever isn't followed any more is unfollowed as well. */
export async function unfollowProvider(userId: string, providerId: string): Promise<void> {
  await rowsOf(follows().delete().eq("user_id", userId).eq("provider_id", providerId));
}

/**
 * Every read that shows whom somebody follows or pays for, or goes by it. Each write to either makes them stale.
 * Followers are members of the provider's channel, too.
 */
export const followReads = [
  discoveryKeys.userFollowing,
  discoveryKeys.userFollowers,
  discoveryKeys.followedCount,
  discoveryKeys.streamFollowing,
  discoveryKeys.isFollowing,
  discoveryKeys.profile,
  discoveryKeys.myProviders,
  discoveryKeys.channel,
  accountKeys.followCounts,
  ...membershipReads,
  journalKeys.portfolio,
  feedKeys.affinity,
  feedKeys.relevance,
];
