/*
 * Reads the signed-in user's chat groups and keeps the list current. Memberships come first, since
 * their group ids decide what else is read; then groups and last activity together, and at last
 * the senders' names. `summariseGroups` joins the four results into rows. A live subscription
 * watches messages and memberships, and chats that the user has seen to the end are shown without
 * unread messages.
 */
import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { inLots, rowsOf } from "~/core/backend/rows";
import { type Aside, useLiveQueries } from "~/core/backend/use-live-queries";
import { useAuth } from "~/core/session/use-auth";
import { type ChatGroupSummary, summariseGroups } from "./chat-groups";
import { useSeenAsRead } from "./seen-chats";

async function readNames(ids: string[]): Promise<Map<string, string | null>> {
  const profiles = await inLots(ids, (some) =>
    getBackendClient().from("profiles").select("user_id, full_name, username").in("user_id", some),
  );
  // Null if a profile has neither name. People whose profile didn't come back are missing from the
  // map.
  return new Map(profiles.map((profile) => [profile.user_id, profile.full_name ?? profile.username]));
}

async function readGroups(userId: string): Promise<ChatGroupSummary[]> {
  const client = getBackendClient();
  const memberships = await rowsOf(
    client.from("chat_group_members").select("group_id, role, muted_until").eq("user_id", userId),
  );
  // Without memberships there is nothing to look up, and the other reads are spared.
  if (memberships.length === 0) return [];
  const ids = memberships.map((membership) => membership.group_id);
  // The list can be shown without the last messages. Without the groups it would say that there are none.
  const [groups, activity] = await Promise.all([
    inLots(ids, (some) =>
      client
        .from("chat_groups")
        .select("id, name, avatar_url, type, provider_id, members:chat_group_members(count)")
        .in("id", some),
    ),
    rowsOf(client.rpc("my_group_activity")).catch(() => []),
  ]);
  // Somebody who wrote last in three groups is looked up once.
  const senders = new Set(activity.map(({ sender_id }) => sender_id));
  // Has to wait for the activity, which supplies the ids. If the names can't be read, the groups
  // are still listed, with an empty map.
  const names = await readNames([...senders]).catch(() => new Map<string, string | null>());
  return summariseGroups({ memberships, groups, activity, names });
}

const chatGroups = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["chat-groups", userId],
    meta: { shows: ["chat_groups", "chat_group_members", "chat_group_messages", "profiles"] },
    queryFn: userId ? () => readGroups(userId) : skipToken,
    staleTime: 10_000,
  });

/**
 * Kept outside the hook so that it's the same function on each render. `useSeenAsRead` builds its
 * callback anew when this changes, and the query would then run its `select` again. A group
 * without a last message gives undefined and keeps its unread count.
 */
const lastOf = ({ groupId, lastMessage }: ChatGroupSummary): [string, string | undefined] => [
  groupId,
  lastMessage?.createdAt,
];

/** The chat groups and channels of the signed-in user, the last active first, kept current. */
export function useChatGroups(aside?: Aside) {
  const userId = useAuth().user?.id;
  // The key has to be the one that is queried below, as it names what the live changes concern.
  // Without a user there is no channel name.
  const { enabled } = useLiveQueries(
    [chatGroups(userId).queryKey],
    userId ? `my-groups:${userId}` : null,
    [{ table: "chat_group_messages" }, { table: "chat_group_members", filter: `user_id=eq.${userId}` }],
    aside,
  );
  return useQuery({ ...chatGroups(userId), enabled, select: useSeenAsRead(lastOf) });
}
