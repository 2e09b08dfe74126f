import { useQueryClient } from "@tanstack/react-query";
import { useLiveRows } from "~/core/backend/use-live-rows";
import { readsOf } from "~/core/query/reads-of";

/** Keeps the cached posts and comments of the whole frame current while mounted. */
export function useLivePosts(): void {
  const queries = useQueryClient();
  const refreshPosts = () => void queries.invalidateQueries(readsOf("feed_posts"));
  // A changed comment also changes its post, which holds the number of comments.
  const refreshAll = () => void queries.invalidateQueries(readsOf("feed_posts", "feed_comments"));
  useLiveRows("feed-posts-realtime", [{ table: "feed_posts" }], { onChange: refreshPosts, onSubscribed: refreshPosts });
  useLiveRows("feed-comments-realtime", [{ table: "feed_comments" }], {
    onChange: refreshAll,
    onSubscribed: refreshAll,
  });
}
