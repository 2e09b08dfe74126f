import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { isUuid } from "~/core/backend/is-uuid";
import { countOf, countOnly, oneOrNone } from "~/core/backend/rows";
import type { ChatGroupType } from "../chat-groups";

export interface ChatGroupInfo {
  id: string;
  name: string;
  avatarUrl: string | null;
  type: ChatGroupType;
  /** The provider whose channel it is. */
  providerId: string | null;
  /** Null when it can't be read. */
  memberCount: number | null;
}

export const noSuchGroup = {
  title: "Group not found",
  text: "You may not be a member, or this group was deleted.",
};

async function readGroup(id: string, known: ChatGroupInfo | null = null): Promise<ChatGroupInfo | null> {
  if (!isUuid(id)) return null;
  const client = getBackendClient();
  const [group, memberCount] = await Promise.all([
    oneOrNone(client.from("chat_groups").select("id, name, avatar_url, type, provider_id").eq("id", id).maybeSingle()),
    // The group can be shown without its number of members.
    countOf(client.from("chat_group_members").select("user_id", countOnly).eq("group_id", id)).catch(() => null),
  ]);
  // Somebody who has just left or was removed can't read the group any more, but still sees which one it was.
  if (!group) return known;
  const { avatar_url: avatarUrl, provider_id: providerId, ...rest } = group;
  return { ...rest, avatarUrl, providerId, memberCount };
}

/** What a page needs to know of a group; null when there is none that the user may see. */
export const chatGroupInfo = (id: string | undefined) =>
  queryOptions({
    queryKey: ["chat-group-info", id],
    meta: { shows: ["chat_groups", "chat_group_members"] },
    queryFn: id
      ? ({ client, queryKey }) => readGroup(id, client.getQueryData<ChatGroupInfo | null>(queryKey))
      : skipToken,
    staleTime: 60_000,
    refetchOnMount: true,
  });
