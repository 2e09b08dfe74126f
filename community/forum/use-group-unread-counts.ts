import { keepPreviousData, skipToken, useMutation, useQuery } from "@tanstack/react-query";
import { getBackendClient, partingClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { rightNow } from "~/ui/clock";

const readUnread = async (topicIds: string[]): Promise<Map<string, number>> => {
  const counts = await rowsOf(getBackendClient().rpc("unread_posts", { _topic_ids: topicIds }));
  return new Map(counts.map(({ topic_id, unread_count }) => [topic_id, unread_count]));
};

/** Marks a conversation as read up to now. That works even while the page is being closed. */
export function useMarkGroupRead(): (topicId: string | undefined) => void {
  const userId = useAuth().user?.id;
  const { mutate } = useMutation({
    mutationFn: (topicId: string) => {
      const row = {
        user_id: userId ?? "",
        convo_id: topicId,
        convo_type: "group",
        last_read_at: rightNow().toISOString(),
      };
      return rowsOf(partingClient().from("community_read_receipts").upsert(row, { onConflict: "user_id,convo_id" }));
    },
    meta: { changes: ["community_read_receipts"] },
  });
  return (topicId) => {
    if (userId && topicId) mutate(topicId);
  };
}

const none = new Map<string, number>();

/** How many messages are new in each conversation on the screen; none where that isn't known. */
export function useGroupUnreadCounts(topicIds: string[]): Map<string, number> {
  const userId = useAuth().user?.id;
  const { data } = useQuery({
    queryKey: ["unread-posts", topicIds.join(","), userId],
    queryFn: userId && topicIds.length > 0 ? () => readUnread(topicIds) : skipToken,
    staleTime: 30_000,
    refetchOnMount: true,
    // Every reply changes the order of the conversations, and with it the key. The known counts stay meanwhile.
    placeholderData: keepPreviousData,
    meta: { shows: ["forum_posts", "community_read_receipts"] },
  });
  return data ?? none;
}
