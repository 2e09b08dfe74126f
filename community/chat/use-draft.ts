import { useQueryClient } from "@tanstack/react-query";
import { useCallback, useSyncExternalStore } from "react";
import { type Draft, emptyDraft } from "./draft";

const drafts = "chat-draft";

/**
 * What the user is writing in a chat, and how to change it. It outlives its page: whoever looks elsewhere finds it
 * again, and so does a message whose failure comes after they have left.
 */
export function useDraft(chat: string): [Draft, (next: (draft: Draft) => Draft) => void] {
  const queries = useQueryClient();
  const queryKey = [drafts, chat];
  const read = () => queries.getQueryData<Draft>(queryKey) ?? emptyDraft;
  const follow = useCallback((changed: () => void) => queries.getQueryCache().subscribe(changed), [queries]);
  const draft = useSyncExternalStore(follow, read, () => emptyDraft);
  const change = (next: (draft: Draft) => Draft) => {
    queries.setQueryDefaults([drafts], { gcTime: Number.POSITIVE_INFINITY });
    queries.setQueryData(queryKey, next(read()));
  };
  return [draft, change];
}
