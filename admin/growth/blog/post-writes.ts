import { decide } from "~/admin/decide";
import { saveEdited } from "~/admin/save-edited";
import { changeSelected, deleteSelected } from "~/admin/selected-rows";
import { unlessTaken } from "~/admin/unless-taken";
import { insertOnce } from "~/core/backend/stored-once";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { rightNow } from "~/ui/clock";
import { counted } from "~/ui/format/counts";
import { momentOfField } from "../typed-dates";
import { dropDraft } from "./post-draft";
import { type BlogPost, type BlogPostForm, type BlogPostStatus, toBlogPostPayload } from "./post-form";

const now = () => rightNow().toISOString();

/** A post gets a new date each time that it is published, or saved while it is published. */
const published = (status: BlogPostStatus) => (status === "published" ? { published_at: now() } : {});

function savePost(opened: BlogPost | undefined, form: BlogPostForm): Promise<BlogPost> {
  const { scheduled_publish_at: planned, ...text } = toBlogPostPayload(form);
  const post = { ...text, scheduled_publish_at: planned && momentOfField(planned) };
  const date = published(form.status);
  return unlessTaken(
    opened ? saveEdited("blog_posts", opened, post, date) : insertOnce("blog_posts", { ...post, ...date }, post),
    "Another post has this slug already. Choose a different one.",
  );
}

/** Saves the editor's values, as a new post when there is none yet. The draft is dropped only once they are stored. */
export const useSavePost = (opened: BlogPost | undefined) =>
  useSingleMutation({
    mutationKey: ["blog-post-save"],
    mutationFn: (form: BlogPostForm) => savePost(opened, form),
    onSuccess: () => dropDraft(opened),
    meta: {
      changes: ["blog_posts"],
      done: opened ? "Post updated" : "Post created",
      failed: opened ? "Failed to update post" : "Failed to create post",
    },
  });

export const useSetPostStatus = ({ id, status: shown }: BlogPost) =>
  useSingleMutation({
    mutationKey: ["admin-blog-posts", id],
    mutationFn: async (status: BlogPostStatus, { client }) => {
      await decide("blog_posts", { id, status: shown }, { status, ...published(status) }, client);
      say("success", `Post ${status}`);
    },
    meta: { changes: ["blog_posts"], failed: "Failed to update post" },
  });

/**
 * Changes the status of several posts. Those that are taken back lose their date here, while a single post keeps it.
 */
export const useSetSelectedStatus = () =>
  useSingleMutation({
    mutationKey: ["admin-blog-posts", "status"],
    mutationFn: async ({ ids, status }: { ids: string[]; status: "published" | "draft" }) => {
      await changeSelected("blog_posts", ids, { status, published_at: status === "published" ? now() : null });
      say("success", `${counted(ids.length, "post")} → ${status}`);
    },
    meta: { changes: ["blog_posts"], failed: "Bulk update failed" },
  });

export const useDeleteSelected = () =>
  useSingleMutation({
    mutationKey: ["admin-blog-posts", "delete"],
    mutationFn: async (ids: string[]) => {
      await deleteSelected("blog_posts", ids);
      say("success", `${counted(ids.length, "post")} deleted`);
    },
    meta: { changes: ["blog_posts"], failed: "Bulk delete failed" },
  });
