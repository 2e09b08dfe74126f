import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";

const follows = () => getBackendClient().from("provider_followers");

/** Follows a provider. It fails if the user follows them already. */
export async function followProvider(userId: string, providerId: string): Promise<void> {
  await rowsOf(follows().insert({ user_id: userId, provider_id: providerId }));
}

/** Follows a provider, and also succeeds if the user follows them already, perhaps from another device. */
export async function keepFollowing(userId: string, providerId: string): Promise<void> {
  const row = { user_id: userId, provider_id: providerId };
  await rowsOf(follows().upsert(row, { onConflict: "user_id,provider_id", ignoreDuplicates: true }));
}

/** Unfollows a provider, and also succeeds if the user doesn't follow them any more. */
export async function unfollowProvider(userId: string, providerId: string): Promise<void> {
  await rowsOf(follows().delete().eq("user_id", userId).eq("provider_id", providerId));
}
