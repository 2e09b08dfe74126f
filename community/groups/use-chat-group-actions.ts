/*
 * Gathers what the user is in one group and what they can do there: the membership with flags
 * derived from it, and sending, editing, deleting, leaving and muting. Each write names the table
 * it touches in changes, the counterpart of the tables that queries such as groupMembership name
 * in shows.
 */
import { useMutation, useQuery } from "@tanstack/react-query";
import { type ChatDraft, messageOnItsWay, storedDraft } from "~/community/chat/chat-message";
import { useSendMessage } from "~/community/chat/outgoing";
import { getBackendClient } from "~/core/backend/client";
import { savedRow } from "~/core/backend/rows";
import { storedOnce } from "~/core/backend/stored-once";
import { displayName } from "~/core/session/display-name";
import { useAuth } from "~/core/session/use-auth";
import { currentTime, rightNow } from "~/ui/clock";
import { groupMembership } from "./group-membership";
import { type GroupThreadMessage, groupMessage, groupMessageColumns, groupThreadKey } from "./use-group-thread";

const messages = () => getBackendClient().from("chat_group_messages");
const members = () => getBackendClient().from("chat_group_members");

const changes = { edit: "Edit failed", delete: "Delete failed" };

/** Everything the user can do in a group, and what they are there. */
export function useChatGroupActions(groupId: string) {
  const { user } = useAuth();
  const userId = user?.id;
  // Called when an action runs, not at render: the hook itself works without a user, and it is the
  // write that fails.
  const me = () => {
    if (!userId) throw new Error("Not signed in");
    return userId;
  };
  // Both columns are needed: with group_id alone, leaving would ask to delete the rows of all
  // members, and muting would ask to change them all.
  const ownMembership = (id: string) => ({ group_id: groupId, user_id: id });
  const { data: membership = null } = useQuery(groupMembership(groupId, userId));

  const myName = displayName(user);
  const { send, isSending } = useSendMessage<GroupThreadMessage>({
    thread: groupThreadKey(groupId),
    asMessage: (draft) => ({ ...messageOnItsWay(draft, userId ?? ""), sender_name: myName }),
    store: async (draft: ChatDraft) => {
      const row = { ...storedDraft(draft), group_id: groupId, sender_id: me() };
      // Pairs the insert with a lookup by the draft's id, through which a message already stored
      // by an earlier try can be found.
      const stored = await storedOnce(messages().insert(row).select(groupMessageColumns).maybeSingle(), () =>
        messages().select(groupMessageColumns).eq("id", draft.id).maybeSingle(),
      );
      return groupMessage(stored, myName);
    },
    refused: "You can't post here",
    refutes: "chat_group_members",
    changes: "chat_group_messages",
  });
  const change = useMutation({
    // Edits and deletes share this update and differ in the row and the failure text. A delete
    // sets deleted_at and keeps the row.
    mutationFn: ({ id, row, kind }: { id: string; row: object; kind: keyof typeof changes }) =>
      savedRow(messages().update(row).eq("id", id).select("id").maybeSingle(), changes[kind]),
    meta: { changes: ["chat_group_messages"], failed: "The message couldn't be changed" },
  });
  const leave = useMutation({
    mutationFn: () => savedRow(members().delete().match(ownMembership(me())).select().maybeSingle(), "Failed to leave"),
    meta: { changes: ["chat_group_members"], done: "Left the group", failed: "Failed to leave" },
  });
  const muteUntil = (until: Date | null) => {
    // Null ends the mute. So does the passing of time, because isMuted compares the stored moment
    // with the current time; a mute that runs out needs no write.
    const row = { muted_until: until?.toISOString() ?? null };
    const own = members().update(row).match(ownMembership(me()));
    return savedRow(own.select("user_id").maybeSingle(), "You're not a member of this group");
  };
  // Does the same write as unmute; there are two mutations because each has its own fixed notices
  // in meta.
  const mute = useMutation({
    mutationFn: muteUntil,
    meta: { changes: ["chat_group_members"], done: "Muted", failed: "Couldn't mute this group" },
  });
  const unmute = useMutation({
    mutationFn: muteUntil,
    meta: { changes: ["chat_group_members"], done: "Unmuted", failed: "Couldn't unmute this group" },
  });

  return {
    membership,
    isMember: membership !== null,
    isAdmin: membership?.role === "admin",
    isMuted: Boolean(membership?.muted_until) && Date.parse(membership?.muted_until ?? "") > currentTime(),
    sendMessageAsync: send,
    isSending,
    // Returns a promise, so the caller can wait and learn of a failure; deleteMessage returns
    // nothing to wait for.
    editMessage: (id: string, content: string) => change.mutateAsync({ id, row: { content }, kind: "edit" }),
    deleteMessage: (id: string) => change.mutate({ id, row: { deleted_at: rightNow().toISOString() }, kind: "delete" }),
    leaveGroup: () => leave.mutate(),
    setMute: (until: Date | null) => (until ? mute : unmute).mutate(until),
  };
}
