import { useEffect, useState } from "react";
import type { UseFormReturn } from "react-hook-form";
import { keepDraft } from "./post-draft";
import type { BlogPostForm } from "./post-form";

const pause = 2000;

/** Keeps what the editor holds on this device whenever nobody has typed for a while. Tells when it last did. */
export function useKeptDraft(
  postId: string | undefined,
  { watch, getValues }: Pick<UseFormReturn<BlogPostForm, unknown, BlogPostForm>, "watch" | "getValues">,
): Date | undefined {
  const [keptAt, setKeptAt] = useState<Date>();
  useEffect(() => {
    const keep = () => {
      if (keepDraft(postId, getValues())) setKeptAt(new Date());
    };
    let timer = setTimeout(keep, pause);
    const { unsubscribe } = watch(() => {
      clearTimeout(timer);
      timer = setTimeout(keep, pause);
    });
    return () => {
      unsubscribe();
      clearTimeout(timer);
    };
  }, [postId, watch, getValues]);
  return keptAt;
}
