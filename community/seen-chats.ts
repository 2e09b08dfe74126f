import { skipToken, useQuery, useQueryClient } from "@tanstack/react-query";
import { useCallback, useEffect, useSyncExternalStore } from "react";

/** By chat: when the newest message was sent that has been on the screen. */
type SeenChats = Record<string, string>;

const seenChats = ["seen-chats"];

function followSight(changed: () => void): () => void {
  document.addEventListener("visibilitychange", changed);
  return () => document.removeEventListener("visibilitychange", changed);
}

/** False while another tab or application is in front: nobody has read what comes then. */
export const useIsInSight = (): boolean =>
  useSyncExternalStore(
    followSight,
    () => !document.hidden,
    () => false,
  );

/** Remembers what the user sees. It takes a while until the backend knows, and its lists say so. */
export function useNoteSeen(chat: string, lastSentAt: string | undefined): void {
  const queries = useQueryClient();
  useEffect(() => {
    if (lastSentAt) queries.setQueryData<SeenChats>(seenChats, (seen) => ({ ...seen, [chat]: lastSentAt }));
  }, [queries, chat, lastSentAt]);
}

/**
 * For the `select` of a list of chats: one that has been seen to its end has nothing unread, whatever a list that was
 * read meanwhile says. `lastOf` tells which chat a row is, and when its last message was sent.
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
