import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";

interface Bookmark {
  signal_id: string;
  user_id: string;
  /** The signal's provider, if the list from which it was saved knows it. */
  provider_id?: string;
}

/** Saves a signal for a user, or removes it from what they saved. */
export async function changeBookmark(bookmark: Bookmark, isWanted: boolean): Promise<void> {
  const bookmarks = getBackendClient().from("bookmarks");
  const { signal_id, user_id } = bookmark;
  await rowsOf(
    isWanted
      ? // Saved on another device in the meantime is saved as well.
        bookmarks.upsert(bookmark, { onConflict: "user_id,signal_id", ignoreDuplicates: true })
      : bookmarks.delete().eq("signal_id", signal_id).eq("user_id", user_id),
  );
}
