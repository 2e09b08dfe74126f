import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";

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
