import { queryOptions, skipToken } from "@tanstack/react-query";
import type { Tables } from "~/core/backend/database.gen";
import { isUuid } from "~/core/backend/is-uuid";
import { lateClient } from "~/core/backend/late-client";
import { oneOrNone } from "~/core/backend/rows";

/** Taken from the table, since the generated types allow null in every column of a view. */
export type PublicUser = Pick<
  Tables<"profiles">,
  "user_id" | "username" | "full_name" | "avatar_url" | "bio" | "is_premium" | "created_at"
>;

/** The address names a user by handle or by id. */
async function readUser(identifier: string) {
  const client = await lateClient();
  const userWhose = (column: "username" | "user_id") => {
    const found = client.from("public_profiles").select("*").eq(column, identifier).maybeSingle();
    return oneOrNone(found.overrideTypes<PublicUser, { merge: false }>());
  };
  return (await userWhose("username")) ?? (isUuid(identifier) ? userWhose("user_id") : null);
}

export const publicUser = (identifier: string | undefined) =>
  queryOptions({
    queryKey: ["public-user-profile", identifier],
    meta: { shows: ["profiles", "feed_preferences"] },
    queryFn: identifier ? () => readUser(identifier) : skipToken,
  });

const readProviderOf = async (userId: string) =>
  oneOrNone(
    (await lateClient())
      .from("providers")
      .select("id, name, is_verified, win_rate, total_signals, followers_count")
      .eq("user_id", userId)
      .eq("is_active", true)
      .maybeSingle(),
  );

export type UserProvider = NonNullable<Awaited<ReturnType<typeof readProviderOf>>>;

/** The same user as a provider with a public page; null for most. */
export const providerOfUser = (userId: string) =>
  queryOptions({
    queryKey: ["user-provider", userId],
    meta: { shows: ["providers"] },
    queryFn: () => readProviderOf(userId),
  });
