import { queryOptions, skipToken } from "@tanstack/react-query";
import { isUuid } from "~/core/backend/is-uuid";
import { lateClient } from "~/core/backend/late-client";
import { oneOrNone } from "~/core/backend/rows";

/** The address names a user by handle or by id. */
async function readUser(identifier: string) {
  const client = await lateClient();
  const profiles = () =>
    client.from("profiles").select("user_id, username, full_name, avatar_url, bio, is_premium, created_at");
  const named = await oneOrNone(profiles().eq("username", identifier).maybeSingle());
  if (named || !isUuid(identifier)) return named;
  return oneOrNone(profiles().eq("user_id", identifier).maybeSingle());
}

export type PublicUser = NonNullable<Awaited<ReturnType<typeof readUser>>>;

export const publicUser = (identifier: string | undefined) =>
  queryOptions({
    queryKey: ["public-user-profile", identifier],
    meta: { shows: ["profiles"] },
    queryFn: identifier ? () => readUser(identifier) : skipToken,
  });

const readProviderOf = async (userId: string) =>
  oneOrNone(
    (await lateClient())
      .from("providers")
      .select("id, name, is_verified, win_rate, total_signals, followers_count")
      .eq("user_id", userId)
      .maybeSingle(),
  );

export type UserProvider = NonNullable<Awaited<ReturnType<typeof readProviderOf>>>;

/** The same user as a provider; null for most. */
export const providerOfUser = (userId: string) =>
  queryOptions({
    queryKey: ["user-provider", userId],
    meta: { shows: ["providers"] },
    queryFn: () => readProviderOf(userId),
  });
