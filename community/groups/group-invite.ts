import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import { publicAddress } from "~/core/public-address";

export const inviteLink = (code: string): string => publicAddress(`/community/join?code=${code}`);

type InviteCall =
  "get_chat_group_invite" | "create_chat_group_invite" | "rotate_chat_group_invite" | "revoke_chat_group_invite";

/** Gives the group's code after the call; null when it has none. */
export const callInvite = async (call: InviteCall, groupId: string): Promise<string | null> =>
  (await oneOrNone(getBackendClient().rpc(call, { _group_id: groupId }))) ?? null;

export const groupInvite = (groupId: string) =>
  queryOptions({
    queryKey: ["chat-group-invite", groupId],
    meta: { shows: ["chat_groups"] },
    queryFn: () => callInvite("get_chat_group_invite", groupId),
    // Somebody else may have replaced the link, and a dead one would be shared.
    refetchOnMount: "always",
  });
