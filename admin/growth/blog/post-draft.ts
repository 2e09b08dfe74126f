import { forget, readStored, store } from "~/core/storage";
import { type BlogPost, type BlogPostForm, blankPost, blogPostForm, formOfPost } from "./post-form";

/** One for each post, and one for the post that is still to be created. */
const keyOf = (postId: string | undefined) => `blog-engine-draft:${postId ?? "new"}`;

/** Tells whether this device keeps it now. */
export function keepDraft(postId: string | undefined, form: BlogPostForm): boolean {
  const text = JSON.stringify(form);
  store(keyOf(postId), text);
  return readStored(keyOf(postId)) === text;
}

export const dropDraft = (postId: string | undefined): void => forget(keyOf(postId));

function keptDraft(postId: string | undefined): BlogPostForm | undefined {
  try {
    return blogPostForm.parse(JSON.parse(readStored(keyOf(postId)) ?? ""));
  } catch {
    return undefined;
  }
}

/** What the editor opens with: the post as it is stored, or what was left unsaved, for whoever wants it back. */
export function openedForm(post: BlogPost | undefined): BlogPostForm {
  const form = post ? formOfPost(post) : blankPost;
  const draft = keptDraft(post?.id);
  const isOther = draft && (["title", "content", "excerpt"] as const).some((field) => draft[field] !== form[field]);
  return isOther && window.confirm("We found an unsaved draft for this post. Restore it?") ? draft : form;
}
