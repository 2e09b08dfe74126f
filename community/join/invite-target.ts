/*
 * Looks up what an invite code belongs to and joins a chat group by such a code. The lookup gives
 * one shape for both kinds of target, and its `kind` tells the caller which way of joining
 * applies.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone, savedRow } from "~/core/backend/rows";

/** What an invite code leads to. */
export interface InviteTarget {
  kind: "chat_group" | "forum";
  id: string;
  name: string;
  description: string | null;
  picture: string | null;
}

/**
 * Chat groups are asked first, and the forum only if none has the code, so a chat group wins if
 * both do. Null means that neither knows the code; a read that fails is a different case for the
 * caller.
 */
async function readTarget(code: string): Promise<InviteTarget | null> {
  const client = getBackendClient();
  const group = await oneOrNone(
    client.from("chat_groups").select("id, name, description, avatar_url").eq("invite_code", code).maybeSingle(),
  );
  if (group) return { kind: "chat_group", ...group, picture: group.avatar_url };
  const forum = await oneOrNone(
    client
      .from("forum_categories")
      .select("id, name, description, group_avatar_url")
      .eq("invite_code", code)
      .maybeSingle(),
  );
  return forum && { kind: "forum", ...forum, picture: forum.group_avatar_url };
}

export const inviteTarget = (code: string) =>
  queryOptions({
    queryKey: ["invite-target", code],
    meta: { shows: ["chat_groups", "forum_categories"] },
    // Read again on each mount, even if a cached answer is still fresh, since a code can stop
    // working in the meantime.
    queryFn: () => readTarget(code),
    refetchOnMount: "always",
  });

/** Gives the group's identifier. */
export const joinByCode = (code: string): Promise<string> =>
  savedRow(getBackendClient().rpc("join_chat_group_by_invite", { _code: code }), "You couldn't join this group");
