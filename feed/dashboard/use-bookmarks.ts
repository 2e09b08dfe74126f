/*
 * Tells which signals the user has bookmarked and switches single ones. The set comes from the
 * cached relevance query, and a switch goes to the backend first. Only after it succeeds is the
 * cached set changed, so a failure leaves nothing to roll back.
 */
import { useMutation, useQueryClient } from "@tanstack/react-query";
import { say } from "~/core/say";
import { useAuth } from "~/core/session/use-auth";
import { useSafeTranslations } from "~/core/translation";
import { actionableRelevance, noRelevance, useActionableRelevance } from "~/feed/actionable/actionable-relevance";
import { changeBookmark } from "~/signals/bookmark";

interface Change {
  id: string;
  providerId?: string;
  /**
   * The state to reach, not a flip, so onSuccess needn't know what was cached when the press came.
   */
  isWanted: boolean;
}

/**
 * Shared by the mutation and the isMutating check below, which finds running changes by it.
 */
const mutationKey = ["dashboard-bookmark"];

/** The user's bookmarks and the switch for them, for many cards at once. */
export function useBookmarks() {
  const t = useSafeTranslations("signals");
  const { user } = useAuth();
  const queries = useQueryClient();
  const { data: relevance = noRelevance } = useActionableRelevance();
  const bookmarked = relevance.signalIds;

  const { mutate } = useMutation({
    mutationKey,
    mutationFn: ({ id, providerId, isWanted }: Change) =>
      changeBookmark({ signal_id: id, user_id: user?.id ?? "", provider_id: providerId }, isWanted),
    onSuccess: (_, { id, isWanted }) => {
      queries.setQueryData(actionableRelevance(user?.id).queryKey, (known = noRelevance) => {
        // A copy, since the cached set must not be changed in place: readers notice a change by
        // the new reference.
        const signalIds = new Set(known.signalIds);
        if (isWanted) signalIds.add(id);
        else signalIds.delete(id);
        return { ...known, signalIds };
      });
      say(
        "success",
        isWanted
          ? t("toasts.signalBookmarked", { defaultValue: "Signal bookmarked" })
          : t("toasts.bookmarkRemoved", { defaultValue: "Bookmark removed" }),
      );
    },
    meta: { changes: ["bookmarks"], failed: "Couldn't change the bookmark", reason: "below" },
  });

  const toggleBookmark = (id: string, providerId?: string) => {
    if (!user)
      return say("error", t("toasts.signInToBookmark", { defaultValue: "Please sign in to bookmark signals" }));
    // Ignores presses while the last one is being stored: the second press of a double click would undo or repeat the
    // first.
    const isRunning = queries.isMutating({
      mutationKey,
      // Compares the signal too, so one card's running change doesn't block the others.
      predicate: ({ state }) => (state.variables as Change | undefined)?.id === id,
    });
    if (!isRunning) mutate({ id, providerId, isWanted: !bookmarked.has(id) });
  };
  return { bookmarked, toggleBookmark };
}
