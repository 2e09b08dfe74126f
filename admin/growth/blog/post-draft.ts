import { forget, readStored, store } from "~/core/storage";
import { type BlogPost, type BlogPostForm, blogPostForm, formOfPost } from "./post-form";

/** One for each post, and one for the post that is still to be created. */
const keyOf = (post: BlogPost | undefined) => `blog-engine-draft:${post?.id ?? "new"}`;

/** The post as it stood when the draft was begun: what others have changed since then can be told from it. */
const openedKeyOf = (post: BlogPost | undefined) => `${keyOf(post)}:opened`;

/** Tells whether this device keeps it now. */
export function keepDraft(post: BlogPost | undefined, form: BlogPostForm): boolean {
  const text = JSON.stringify(form);
  store(keyOf(post), text);
  if (post) store(openedKeyOf(post), JSON.stringify(post));
  return readStored(keyOf(post)) === text;
}

export function dropDraft(post: BlogPost | undefined): void {
  forget(keyOf(post));
  forget(openedKeyOf(post));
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
  const draft = parsed(keyOf(post), blogPostForm.parse);
  const opened = parsed(openedKeyOf(post), (stored) => stored as BlogPost) ?? post;
  // Nobody has typed anything in a draft that is like the post was then.
  const isUnsaved = draft && haveOtherTexts(draft, formOfPost(post)) && haveOtherTexts(draft, formOfPost(opened));
  return isUnsaved && window.confirm("We found an unsaved draft for this post. Restore it?")
    ? { post: opened, draft }
    : { post };
}
