import { queryOptions, skipToken, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { changeBookmark } from "../bookmark";
import type { SignalDetails } from "./signal-details";

async function isSaved(signalId: string, userId: string): Promise<boolean> {
  const mine = getBackendClient().from("bookmarks").select("id").eq("signal_id", signalId).eq("user_id", userId);
  return (await oneOrNone(mine.maybeSingle())) !== null;
}

export const signalBookmark = (signalId: string, userId: string | undefined) =>
  queryOptions({
    queryKey: ["signal-bookmark", signalId, userId],
    meta: { shows: ["bookmarks"], fillsIn: true },
    queryFn: userId ? () => isSaved(signalId, userId) : skipToken,
  });

type Bookmarked = Pick<SignalDetails, "id" | "provider_id">;

/** Whether the signed-in user has saved a signal, and the switch for it. */
export function useSignalBookmark({ id, provider_id }: Bookmarked) {
  const userId = useAuth().user?.id;
  const queries = useQueryClient();
  const { data: saved = false, isLoading } = useQuery(signalBookmark(id, userId));

  const { mutate: toggle, isPending } = useMutation({
    mutationFn: async () => {
      if (!userId) throw new Error("Not authenticated");
      await changeBookmark({ signal_id: id, user_id: userId, provider_id }, !saved);
    },
    onSuccess: () => queries.setQueryData(signalBookmark(id, userId).queryKey, !saved),
    meta: {
      changes: ["bookmarks"],
      done: saved ? "Signal removed" : "Signal saved",
      failed: "Failed to update",
      reason: "below",
    },
  });
  return { isSaved: saved, isBusy: isLoading || isPending, toggle: () => toggle() };
}
