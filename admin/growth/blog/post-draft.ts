import { forget, readStored, store } from "~/core/storage";
import { type BlogPost, type BlogPostForm, blogPostForm, formOfPost } from "./post-form";

/** One for each post, and one for the post that is still to be created. */
const keyOf = (id: string | undefined) => `blog-engine-draft:${id ?? "new"}`;

/** The post as it stood when the draft was begun: what others have changed since then can be told from it. */
const openedKeyOf = (id: string | undefined) => `${keyOf(id)}:opened`;

/** The drafts that this tab keeps. */
const ours = new Set<string>();

/** Of two tabs with the same post the first keeps its draft, until the returned function is called; then the next does. */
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
  // Sites without a certificate have no locks.
  if (navigator.locks) navigator.locks.request(key, { signal: waiting.signal }, hold).catch(() => {});
  else void hold();
  return () => {
    waiting.abort();
    release();
  };
}

/** Tells whether this device keeps it now. */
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

/** What a device keeps may be of another version of the site, or half a text. */
function parsed<T>(key: string, read: (stored: unknown) => T): T | undefined {
  try {
    return read(JSON.parse(readStored(key) ?? ""));
  } catch {
    return undefined;
  }
}

export interface OpenedPost {
  /** None is still to be created. */
  post?: BlogPost;
  /** What was typed before, and not saved. */
  draft?: BlogPostForm;
}

const texts = ["title", "content", "excerpt", "meta_title", "meta_description", "target_keywords"] as const;

const haveOtherTexts = (one: BlogPostForm, other: BlogPostForm) => texts.some((field) => one[field] !== other[field]);

/** The post as it is stored, or what was left unsaved, for whoever wants it back. */
export function openPost(post: BlogPost | undefined): OpenedPost {
  const draft = parsed(keyOf(post?.id), blogPostForm.parse);
  const opened = parsed(openedKeyOf(post?.id), (stored) => stored as BlogPost) ?? post;
  // Nobody has typed anything in a draft that is like the post was then.
  const isUnsaved = draft && haveOtherTexts(draft, formOfPost(post)) && haveOtherTexts(draft, formOfPost(opened));
  return isUnsaved && window.confirm("We found an unsaved draft for this post. Restore it?")
    ? { post: opened, draft }
    : { post };
}
