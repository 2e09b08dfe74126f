import { useQueryClient } from "@tanstack/react-query";
import { useCallback, useEffect, useState, useSyncExternalStore } from "react";
import { useIsInSight } from "~/community/seen-chats";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";
import { useLiveRows } from "~/core/backend/use-live-rows";
import { useAuth } from "~/core/session/use-auth";
import { rightNow } from "~/ui/clock";
import { SupportConversation } from "./support-conversation";

type LiveChatMessage = Tables<"live_chat_messages">;

const operatorMessages = (transferId: string) => ({
  queryKey: ["support-operator-messages", transferId],
  meta: { shows: ["live_chat_messages"] as const },
  queryFn: () =>
    rowsOf(
      getBackendClient()
        .from("live_chat_messages")
        .select("*")
        .eq("transfer_id", transferId)
        .eq("sender_type", "admin")
        .order("created_at"),
    ),
});

/** Tells the backend that staff's answers were seen. Those that weren't are sent by mail. */
function noteSeen(transferId: string): void {
  getBackendClient()
    .from("live_chat_messages")
    .update({ reached_at: rightNow().toISOString() })
    .eq("transfer_id", transferId)
    .eq("sender_type", "admin")
    .is("reached_at", null)
    .then(undefined, () => {});
}

/**
 * The talk of this visit: with the assistant first, then with whoever from the team has taken it over. Staff's answers
 * count as seen only while the panel is open.
 */
export function useSupportChat(isOpen: boolean) {
  const { user } = useAuth();
  const queries = useQueryClient();
  const [conversation, setConversation] = useState(() => new SupportConversation());
  const [input, setInput] = useState("");
  const state = useSyncExternalStore(conversation.watch, conversation.read, conversation.read);
  const { transferId } = state;

  useLiveRows(
    transferId && `user-chat-${transferId}`,
    [{ table: "live_chat_messages", event: "INSERT", filter: `transfer_id=eq.${transferId}` }],
    {
      onChange: (change) => {
        const row = change.new as LiveChatMessage;
        if (row.sender_type === "admin") conversation.addFromOperator(row);
      },
      // Messages that were written before this connection stood aren't delivered by it, so they are read here.
      onSubscribed: () => {
        if (!transferId) return;
        queries.fetchQuery({ ...operatorMessages(transferId), staleTime: 0, retry: 3 }).then(
          (rows) => rows.forEach(conversation.addFromOperator),
          (error) => console.error("Error reading messages from admin:", error),
        );
      },
    },
  );

  const answers = state.messages.filter(({ role }) => role === "admin").length;
  const isRead = useIsInSight() && isOpen;
  useEffect(() => {
    if (transferId && answers > 0 && isRead) noteSeen(transferId);
  }, [transferId, answers, isRead]);

  const userId = user?.id;
  const sendChatMessage = useCallback(
    (text: string) => {
      if (conversation.sendChatMessage(text, userId)) setInput("");
    },
    [conversation, userId],
  );

  return {
    ...state,
    input,
    setInput,
    sendChatMessage,
    clear: () => setConversation(new SupportConversation()),
  };
}
