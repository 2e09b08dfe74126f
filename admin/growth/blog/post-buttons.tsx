/*
 * The actions in a post's row of the table: edit, publish or unpublish, and delete. Editing is
 * passed up through `onEdit`, while the other two change the stored post directly, each through
 * its own mutation.
 */
import { Trash2 } from "lucide-react";
import { remove } from "~/admin/decide";
import { IconButton } from "~/admin/icon-button";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Button } from "~/ui/button";
import type { BlogPost } from "./post-form";
import { useSetPostStatus } from "./post-writes";

interface PostButtonsProps {
  post: BlogPost;
  onEdit: (post: BlogPost) => void;
}

export function PostButtons({ post, onEdit }: PostButtonsProps) {
  const { id, title, status } = post;
  const change = useSetPostStatus(post);
  // The id in the key tells the deletions of different posts apart. It starts only after the user
  // has confirmed it.
  const deletion = useSingleMutation({
    mutationKey: ["admin-blog-posts", id],
    mutationFn: () => remove("blog_posts", id),
    meta: { changes: ["blog_posts"], done: "Post deleted", failed: "Failed to delete post" },
  });
  // Only "published" offers Unpublish. An approved post shows Publish just as a draft does, and
  // unpublishing leads to "draft", even for a post that was approved before.
  const isPublished = status === "published";
  return (
    <>
      <Button variant="outline" size="sm" title="Edit post" aria-label={`Edit ${title}`} onClick={() => onEdit(post)}>
        Edit
      </Button>
      <Button
        variant="outline"
        size="sm"
        aria-label={`${isPublished ? "Unpublish" : "Publish"} ${title}`}
        className={isPublished ? undefined : "text-buy"}
        onClick={() => change.mutate(isPublished ? "draft" : "published")}
      >
        {isPublished ? "Unpublish" : "Publish"}
      </Button>
      <IconButton
        icon={Trash2}
        title="Delete post"
        aria-label={`Delete ${title}`}
        isBusy={deletion.isPending}
        className="text-sell"
        onClick={() => window.confirm(`Delete "${title}"? This cannot be undone.`) && deletion.mutate()}
      />
    </>
  );
}
