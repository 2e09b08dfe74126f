import { forget, readStored, store } from "~/core/storage";
import { type BlogPost, type BlogPostForm, blogPostForm, formOfPost } from "./post-form";

/** The storage key of a draft. There is one for each post, and one for a new post. */
const keyOf = (id: string | undefined) => `blog-engine-draft:${id ?? "new"}`;

/** Keeps the post as it was when the draft was begun, which shows what others have changed since. */
const openedKeyOf = (id: string | undefined) => `${keyOf(id)}:opened`;

/** The keys of the drafts that this tab may store. */
const ours = new Set<string>();

/**
 * Lets this tab store the draft of a post. Of two tabs with the same post only the first may, until it calls the
 * returned function; then it is the other's turn.
 */
export function holdDraft(id: string | undefined): () => void {
  const key = keyOf(id);
  const waiting = new AbortController();
  let release = () => {};
  const isLeft = new Promise<void>((resolve) => {
    release = resolve;
  });
  const hold = () => {
    ours.add(key);
    return isLeft;
  };
  ours.delete(key);
  // Browsers have no locks for sites without a certificate.
  if (navigator.locks) navigator.locks.request(key, { signal: waiting.signal }, hold).catch(() => {});
  else void hold();
  return () => {
    waiting.abort();
    release();
  };
}

/** Stores the draft on this device, and returns whether that has worked. */
export function keepDraft(post: BlogPost | undefined, form: BlogPostForm): boolean {
  if (!ours.has(keyOf(post?.id))) return false;
  const text = JSON.stringify(form);
  store(keyOf(post?.id), text);
  if (post) store(openedKeyOf(post?.id), JSON.stringify(post));
  return readStored(keyOf(post?.id)) === text;
}

export function dropDraft(post: BlogPost | undefined): void {
  if (!ours.has(keyOf(post?.id))) return;
  forget(keyOf(post?.id));
  forget(openedKeyOf(post?.id));
}

/** The stored text may be incomplete, or come from another version of the site. */
function parsed<T>(key: string, read: (stored: unknown) => T): T | undefined {
  try {
    return read(JSON.parse(readStored(key) ?? ""));
  } catch {
    return undefined;
  }
}

export interface OpenedPost {
  /** Left out for a new post. */
  post?: BlogPost;
  /** Unsaved texts from before. */
  draft?: BlogPostForm;
}

const texts = ["title", "content", "excerpt", "meta_title", "meta_description", "target_keywords"] as const;

const haveOtherTexts = (one: BlogPostForm, other: BlogPostForm) => texts.some((field) => one[field] !== other[field]);

/** The stored post, or an unsaved draft of it if the user wants that back. */
export function openPost(post: BlogPost | undefined): OpenedPost {
  const draft = parsed(keyOf(post?.id), blogPostForm.parse);
  const opened = parsed(openedKeyOf(post?.id), (stored) => stored as BlogPost) ?? post;
  // A draft that is the same as the post was then holds nothing that was typed.
  const isUnsaved = draft && haveOtherTexts(draft, formOfPost(post)) && haveOtherTexts(draft, formOfPost(opened));
  return isUnsaved && window.confirm("We found an unsaved draft for this post. Restore it?")
    ? { post: opened, draft }
    : { post };
}
