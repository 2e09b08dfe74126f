/*
 * Gathers the writes of a conversation with the two facts that bear on it, the blocks and the
 * mute. Sending goes through `useSendMessage`, which gets one function to show a draft and another
 * to store it; the rest are mutations. The `changes` of a mutation and the `shows` of a query name
 * the same tables, so a new read or write has to name its table too.
 */
import { skipToken, useMutation, useQuery } from "@tanstack/react-query";
import { type ChatDraft, type DirectMessage, messageOnItsWay, storedDraft } from "~/community/chat/chat-message";
import { useSendMessage } from "~/community/chat/outgoing";
import { useReportMessage } from "~/community/chat/use-report-message";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone, rowsOf, savedRow } from "~/core/backend/rows";
import { storedOnce } from "~/core/backend/stored-once";
import { useAuth } from "~/core/session/use-auth";
import { currentTime, rightNow } from "~/ui/clock";
import { messageColumns, threadKey } from "./use-dm-thread";

const messages = () => getBackendClient().from("direct_messages");
const blocks = () => getBackendClient().from("dm_blocks");
const receipts = () => getBackendClient().from("community_read_receipts");

const staleTime = 30_000;

/**
 * The draft brings its own id, so the second request can find a row that an earlier attempt has
 * already stored. Both select `messageColumns`, which gives the stored message the same shape as
 * those the thread loads.
 */
async function storeMessage(draft: ChatDraft, sender_id: string, recipient_id: string): Promise<DirectMessage> {
  const row = { ...storedDraft(draft), sender_id, recipient_id, delivered_at: null };
  return storedOnce<DirectMessage | null>(messages().insert(row).select(messageColumns).maybeSingle(), () =>
    messages().select(messageColumns).eq("id", draft.id).maybeSingle(),
  );
}

/**
 * A read that fails counts as no block, so a lost connection doesn't lock the composer.
 */
const isBlocking = (blocker: string, blocked: string): Promise<boolean> =>
  oneOrNone(blocks().select("id").eq("blocker_id", blocker).eq("blocked_id", blocked).maybeSingle()).then(
    Boolean,
    () => false,
  );

/**
 * `inboxOf` strips this same prefix to find the muted people, so the two have to change together.
 */
const convoOf = (otherUserId: string) => `dm:${otherUserId}`;

/**
 * Null stands for three cases alike: no receipt, a receipt without a mute, and a read that failed.
 */
async function readMute(userId: string, otherUserId: string): Promise<string | null> {
  const receipt = receipts().select("muted_until").eq("user_id", userId).eq("convo_id", convoOf(otherUserId));
  return (await oneOrNone(receipt.maybeSingle()).catch(() => null))?.muted_until ?? null;
}

/** Everything the user can do in a conversation with somebody, and what holds between the two. */
export function useDmActions(otherUserId: string) {
  const userId = useAuth().user?.id;
  // Called when an action runs and not while rendering, so the hook also works before the user is
  // known, and the error becomes that of the action.
  const me = () => {
    if (!userId) throw new Error("Not signed in");
    return userId;
  };
  const block = useQuery({
    queryKey: ["dm-block", userId, otherUserId],
    meta: { shows: ["dm_blocks"] },
    queryFn: userId
      ? async () => {
          // A block is a row with a direction, so each direction is asked for on its own, both at
          // once.
          const [iBlockedThem, theyBlockedMe] = await Promise.all([
            isBlocking(userId, otherUserId),
            isBlocking(otherUserId, userId),
          ]);
          return { iBlockedThem, theyBlockedMe };
        }
      : skipToken,
    staleTime,
    // No channel tells when the other person blocks the user.
    refetchOnMount: true,
  });
  const mute = useQuery({
    queryKey: ["mute-status", userId, otherUserId],
    meta: { shows: ["community_read_receipts"] },
    queryFn: userId ? () => readMute(userId, otherUserId) : skipToken,
    staleTime,
  });

  // Takes the default limit of `threadKey`, and so the key under which a thread opened without its
  // own limit looks for outgoing messages.
  const { send, isSending } = useSendMessage<DirectMessage>({
    thread: threadKey(userId, otherUserId),
    asMessage: (draft) => messageOnItsWay(draft, userId ?? "", otherUserId),
    store: (draft) => storeMessage(draft, me(), otherUserId),
    refused: "This person takes no messages from you",
    refutes: "dm_blocks",
    changes: "direct_messages",
  });
  const edit = useMutation({
    // Supabase reports no error for an update that matches no row. The id is selected back so that
    // `savedRow` can tell whether anything was saved.
    mutationFn: ({ messageId, newContent }: { messageId: string; newContent: string }) =>
      savedRow(
        messages().update({ content: newContent }).eq("id", messageId).select("id").maybeSingle(),
        "Edit failed",
      ),
    meta: { changes: ["direct_messages"], failed: "Edit failed" },
  });
  const remove = useMutation({
    mutationFn: (messageId: string) => {
      // Deleting only stamps the row, which stays in the table and keeps its place in the thread.
      const row = { deleted_at: rightNow().toISOString() };
      return savedRow(messages().update(row).eq("id", messageId).select("id").maybeSingle(), "Delete failed");
    },
    meta: { changes: ["direct_messages"], failed: "Delete failed" },
  });
  const report = useReportMessage("dm");
  const blockUser = useMutation({
    mutationFn: async () => {
      const row = { blocker_id: me(), blocked_id: otherUserId };
      await rowsOf(blocks().insert(row)).catch((error: Error & { code?: string }) => {
        // 23505 is the Postgres code for a unique violation. The block is there, as wanted, so
        // this counts as success; other errors go on to the mutation.
        if (error.code !== "23505") throw error; // blocked in another tab
      });
    },
    meta: { changes: ["dm_blocks"], done: "User blocked", failed: "Couldn't block this user" },
  });
  const unblockUser = useMutation({
    mutationFn: () => rowsOf(blocks().delete().eq("blocker_id", me()).eq("blocked_id", otherUserId)),
    meta: { changes: ["dm_blocks"], done: "User unblocked", failed: "Couldn't unblock this user" },
  });
  // There is one receipt for each user and conversation, so the upsert creates it at first and
  // overwrites it later. A null `until` ends the mute. Either way `last_read_at` moves to now.
  const muteFor = async (until: Date | null) => {
    const row = {
      user_id: me(),
      convo_id: convoOf(otherUserId),
      convo_type: "dm",
      last_read_at: rightNow().toISOString(),
      muted_until: until?.toISOString() ?? null,
    };
    await rowsOf(receipts().upsert(row, { onConflict: "user_id,convo_id" }));
  };
  const startMute = useMutation({
    mutationFn: muteFor,
    meta: { changes: ["community_read_receipts"], done: "Muted", failed: "Couldn't mute this conversation" },
  });
  // Runs the same function as `startMute`; it is a mutation of its own because the messages for
  // success and failure are fixed in `meta`.
  const endMute = useMutation({
    mutationFn: muteFor,
    meta: { changes: ["community_read_receipts"], done: "Unmuted", failed: "Couldn't unmute this conversation" },
  });

  const mutedUntil = mute.data ?? null;
  // Until the queries have answered, nobody counts as blocked or muted. `isMuted` compares with
  // the clock while rendering, so a mute that runs out shows as ended at the next render.
  return {
    sendMessageAsync: send,
    isSending,
    editMessage: edit.mutateAsync,
    deleteMessage: remove.mutate,
    reportMessage: report,
    blockUser: () => blockUser.mutate(),
    unblockUser: () => unblockUser.mutate(),
    setMute: (until: Date | null) => (until ? startMute : endMute).mutate(until),
    isBlocked: block.data?.iBlockedThem ?? false,
    blockedByOther: block.data?.theyBlockedMe ?? false,
    isMuted: mutedUntil !== null && Date.parse(mutedUntil) > currentTime(),
    mutedUntil,
  };
}
