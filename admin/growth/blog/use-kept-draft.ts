import { useEffect, useState } from "react";
import type { UseFormReturn } from "react-hook-form";
import { holdDraft, keepDraft } from "./post-draft";
import type { BlogPost, BlogPostForm } from "./post-form";

const pause = 2000;

/**
 * Stores the editor's values on this device when nobody has typed for two seconds, and when the editor or the page is
 * closed. Returns when it last did so.
 */
export function useKeptDraft(
  post: BlogPost | undefined,
  { watch, getValues }: Pick<UseFormReturn<BlogPostForm, unknown, BlogPostForm>, "watch" | "getValues">,
): Date | undefined {
  const [keptAt, setKeptAt] = useState<Date>();
  const id = post?.id;
  useEffect(() => holdDraft(id), [id]);
  useEffect(() => {
    let hasNews = false;
    const keep = () => {
      const isKept = keepDraft(post, getValues());
      hasNews = !isKept;
      if (isKept) setKeptAt(new Date());
    };
    let timer = setTimeout(keep, pause);
    const { unsubscribe } = watch(() => {
      hasNews = true;
      clearTimeout(timer);
      timer = setTimeout(keep, pause);
    });
    const leave = () => {
      if (hasNews) keep();
    };
    addEventListener("pagehide", leave);
    return () => {
      removeEventListener("pagehide", leave);
      unsubscribe();
      clearTimeout(timer);
      leave();
    };
  }, [post, watch, getValues]);
  return keptAt;
}
