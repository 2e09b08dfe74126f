import { useQueryClient } from "@tanstack/react-query";
import { useCallback, useState, useSyncExternalStore } from "react";
import { useAuth } from "~/core/session/use-auth";
import { forget, readStored, store } from "~/core/storage";
import { type Draft, emptyDraft, reopened } from "./draft";

const drafts = "chat-draft";

function readKept(key: string): Draft {
  try {
    return reopened({ ...emptyDraft, ...JSON.parse(readStored(key, "session") ?? "{}") });
  } catch {
    return emptyDraft;
  }
}

function keep(key: string, draft: Draft): void {
  const isEmpty = !draft.text && !draft.picture && draft.leaving.length + draft.unsent.length === 0;
  if (isEmpty) forget(key, "session");
  else store(key, JSON.stringify(draft), "session");
}

/**
 * What the user is writing in a chat, and how to change it. It outlives its page: somebody who looks elsewhere finds it
 * again, and a message that fails after they have left comes back into it. It also outlives a reload of its tab, which
 * phones do by themselves when another application was in front.
 */
export function useDraft(chat: string): [Draft, (next: (draft: Draft) => Draft) => Draft] {
  const queries = useQueryClient();
  const key = `${drafts}:${useAuth().user?.id}:${chat}`;
  const [kept] = useState(() => readKept(key));
  const queryKey = [drafts, chat];
  const read = () => queries.getQueryData<Draft>(queryKey) ?? kept;
  const follow = useCallback((changed: () => void) => queries.getQueryCache().subscribe(changed), [queries]);
  const draft = useSyncExternalStore(follow, read, () => emptyDraft);
  const change = (next: (draft: Draft) => Draft) => {
    const changed = next(read());
    queries.setQueryDefaults([drafts], { gcTime: Number.POSITIVE_INFINITY });
    queries.setQueryData(queryKey, changed);
    keep(key, changed);
    return changed;
  };
  return [draft, change];
}
