import { skipToken, useQuery, useQueryClient } from "@tanstack/react-query";
import { useCallback, useEffect, useSyncExternalStore } from "react";

/** For each chat, when the newest message was sent that the user has seen. */
type SeenChats = Record<string, string>;

const seenChats = ["seen-chats"];

function followSight(changed: () => void): () => void {
  document.addEventListener("visibilitychange", changed);
  return () => document.removeEventListener("visibilitychange", changed);
}

/** False while another tab or application is in front: messages that come then haven't been read. */
export const useIsInSight = (): boolean =>
  useSyncExternalStore(
    followSight,
    () => !document.hidden,
    () => false,
  );

/** Remembers which messages the user has seen, until the backend's lists say so, too. */
export function useNoteSeen(chat: string, lastSentAt: string | undefined): void {
  const queries = useQueryClient();
  useEffect(() => {
    if (lastSentAt) queries.setQueryData<SeenChats>(seenChats, (seen) => ({ ...seen, [chat]: lastSentAt }));
  }, [queries, chat, lastSentAt]);
}

/**
 * For the `select` of a list of chats. A chat that the user has seen to its end has nothing unread, even if the list
 * still says so. `lastOf` gives the chat of a row and the time of its last message.
 */
export function useSeenAsRead<Row extends { unreadCount: number }>(
  lastOf: (row: Row) => [chat: string, sentAt: string | undefined],
): (rows: Row[]) => Row[] {
  const { data: seen } = useQuery<SeenChats>({
    queryKey: seenChats,
    queryFn: skipToken,
    gcTime: Number.POSITIVE_INFINITY,
  });
  return useCallback(
    (rows) =>
      rows.map((row) => {
        const [chat, sentAt = ""] = lastOf(row);
        return Date.parse(seen?.[chat] ?? "") >= Date.parse(sentAt) ? { ...row, unreadCount: 0 } : row;
      }),
    [seen, lastOf],
  );
}
