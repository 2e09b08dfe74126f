import { keepPreviousData, skipToken, useMutation, useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { getBackendClient, partingClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { communityKeys } from "../keys";
import { newestInLots } from "../newest-in-lots";
import { countUnread } from "./group-unread";

const mostPosts = 500;

const readMarks = (userId: string) =>
  rowsOf(
    getBackendClient()
      .from("community_read_receipts")
      .select("convo_id, last_read_at")
      .eq("user_id", userId)
      .eq("convo_type", "group"),
  );

/** The newest posts of others in all the conversations together. */
const readRecentPosts = (topicIds: string[], userId: string) =>
  newestInLots(topicIds, mostPosts, (some) =>
    getBackendClient()
      .from("forum_posts")
      .select("id, topic_id, created_at, user_id")
      .in("topic_id", some)
      .neq("user_id", userId)
      .eq("is_deleted", false)
      .order("created_at", { ascending: false })
      .limit(mostPosts),
  );

/** Marks a conversation as read up to now, also by somebody who is closing it. Nobody waits for it. */
export function useMarkGroupRead(): (topicId: string | undefined) => void {
  const userId = useAuth().user?.id;
  const { mutate } = useMutation({
    mutationFn: (topicId: string) => {
      const row = {
        user_id: userId ?? "",
        convo_id: topicId,
        convo_type: "group",
        last_read_at: new Date().toISOString(),
      };
      return rowsOf(partingClient().from("community_read_receipts").upsert(row, { onConflict: "user_id,convo_id" }));
    },
    meta: { invalidates: [communityKeys.groupReadReceipts, communityKeys.groupRecentPosts] },
  });
  return (topicId) => {
    if (userId && topicId) mutate(topicId);
  };
}

/** What is new in the conversations on the screen. A count that can't be worked out is none. */
export function useGroupUnreadCounts(topicIds: string[]): Map<string, number> {
  const userId = useAuth().user?.id;
  const { data: marks } = useQuery({
    queryKey: [...communityKeys.groupReadReceipts, userId],
    meta: { shows: ["community_read_receipts"] },
    queryFn: userId ? () => readMarks(userId) : skipToken,
    staleTime: 30_000,
    refetchOnMount: true,
  });
  const { data: posts } = useQuery({
    queryKey: [...communityKeys.groupRecentPosts, topicIds.join(","), userId],
    meta: { shows: ["forum_posts"] },
    queryFn: userId && topicIds.length > 0 ? () => readRecentPosts(topicIds, userId) : skipToken,
    staleTime: 30_000,
    refetchOnMount: true,
    // A reply changes the order of the conversations, and with it the key.
    placeholderData: keepPreviousData,
  });
  return useMemo(() => countUnread((marks && posts) ?? [], marks ?? []), [marks, posts]);
}
