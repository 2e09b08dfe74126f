import { useQueryClient } from "@tanstack/react-query";
import { useLiveRows } from "~/core/backend/use-live-rows";
import { feedKeys } from "../keys";

/** Keeps the cached posts and comments of the whole frame current while mounted. */
export function useLivePosts(): void {
  const queries = useQueryClient();
  const refreshPosts = () => void queries.invalidateQueries({ queryKey: feedKeys.posts });
  useLiveRows("feed-posts-realtime", [{ table: "feed_posts" }], { onChange: refreshPosts, onSubscribed: refreshPosts });
  useLiveRows("feed-comments-realtime", [{ table: "feed_comments" }], {
    onChange: (change) => {
      const post = change.new.post_id ?? change.old.post_id;
      if (post) void queries.invalidateQueries({ queryKey: [...feedKeys.comments, post] });
      refreshPosts();
    },
    onSubscribed: () => {
      void queries.invalidateQueries({ queryKey: feedKeys.comments });
      refreshPosts();
    },
  });
}
