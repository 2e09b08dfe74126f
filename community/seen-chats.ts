import { skipToken, useQuery, useQueryClient } from "@tanstack/react-query";
import { useCallback, useEffect } from "react";

/** By chat: when the newest message was sent that has been on the screen. */
type SeenChats = Record<string, string>;

const queryKey = ["seen-chats"];

/** Remembers what the user sees. It takes a while until the backend knows, and its lists say so. */
export function useNoteSeen(chat: string, lastSentAt: string | undefined): void {
  const queries = useQueryClient();
  useEffect(() => {
    if (lastSentAt) queries.setQueryData<SeenChats>(queryKey, (seen) => ({ ...seen, [chat]: lastSentAt }));
  }, [queries, chat, lastSentAt]);
}

/** Tells whether a chat has been seen to its end, whatever a list that was read meanwhile says. */
export function useIsSeen(): (chat: string, lastSentAt: string | undefined) => boolean {
  const { data: seen } = useQuery<SeenChats>({ queryKey, queryFn: skipToken, gcTime: Number.POSITIVE_INFINITY });
  return useCallback((chat, lastSentAt = "") => Date.parse(seen?.[chat] ?? "") >= Date.parse(lastSentAt), [seen]);
}
