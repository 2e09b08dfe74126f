import { queryOptions, skipToken, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone, rowsOf } from "~/core/backend/rows";
import { say } from "~/core/say";
import { useAuth } from "~/core/session/use-auth";
import type { SignalDetails } from "./signal-details";

const bookmarks = () => getBackendClient().from("bookmarks");

async function isSaved(signalId: string, userId: string): Promise<boolean> {
  const mine = bookmarks().select("id").eq("signal_id", signalId).eq("user_id", userId);
  return (await oneOrNone(mine.maybeSingle())) !== null;
}

const signalBookmark = (signalId: string, userId: string | undefined) =>
  queryOptions({
    queryKey: ["signal-bookmark", signalId, userId],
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
      const change = saved
        ? bookmarks().delete().eq("signal_id", id).eq("user_id", userId)
        : // Saved on another device in the meantime is saved as well.
          bookmarks().upsert(
            { signal_id: id, user_id: userId, provider_id },
            { onConflict: "user_id,signal_id", ignoreDuplicates: true },
          );
      await rowsOf(change);
      return saved ? "Signal removed" : "Signal saved";
    },
    onSuccess: async (done) => {
      say("success", done);
      void queries.invalidateQueries({ queryKey: ["bookmarks"] });
      // The button stays disabled until it shows the new state.
      await queries.invalidateQueries({ queryKey: ["signal-bookmark", id] });
    },
    onError: (error) => say("error", "Failed to update", { description: error.message }),
  });
  return { isSaved: saved, isBusy: isLoading || isPending, toggle: () => toggle() };
}
