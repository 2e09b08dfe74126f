import { queryOptions } from "@tanstack/react-query";
import { isSameMonth } from "date-fns/isSameMonth";
import { getBackendClient } from "~/core/backend/client";
import { allRows, inLots } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";
import { mentions } from "~/ui/mentions";

async function readFollowers(providerId: string) {
  const client = getBackendClient();
  const follows = await allRows((from, to) =>
    client
      .from("provider_followers")
      .select("id, user_id, created_at")
      .eq("provider_id", providerId)
      .order("created_at", { ascending: false })
      .order("id")
      .range(from, to),
  );
  const profiles = await inLots(
    follows.map((follow) => follow.user_id),
    (ids) => client.from("profiles").select("user_id, full_name, username, avatar_url, is_premium").in("user_id", ids),
  );
  const profileOf = new Map(profiles.map((profile) => [profile.user_id, profile]));
  return follows.map((follow) => ({ ...follow, profile: profileOf.get(follow.user_id) ?? null }));
}

export type Follower = Awaited<ReturnType<typeof readFollowers>>[number];

/** Everybody who follows a provider, the latest first. */
export const providerFollowers = (providerId: string) =>
  queryOptions({
    queryKey: ["provider-followers", providerId],
    meta: { shows: ["provider_followers", "profiles"] },
    queryFn: () => readFollowers(providerId),
    refetchOnMount: "always",
  });

export const followerName = ({ profile }: Pick<Follower, "profile">): string =>
  profile?.full_name || profile?.username || "";

export const countFollowers = (followers: readonly Follower[], now = rightNow()) => ({
  total: followers.length,
  premium: followers.filter(({ profile }) => profile?.is_premium).length,
  thisMonth: followers.filter(({ created_at }) => isSameMonth(created_at, now)).length,
});

export const searchFollowers = (followers: readonly Follower[], search: string): Follower[] =>
  followers.filter((follower) => mentions(search, followerName(follower)));
