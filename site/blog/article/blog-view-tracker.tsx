import { useEffect, useRef } from "react";
import { logAnalyticsEvent } from "~/core/analytics";
import { lateClient } from "~/core/backend/late-client";
import { storedSession } from "~/core/backend/session-store";
import { mayCount } from "~/core/chrome/cookie-decision";

async function countView(post_id: string): Promise<void> {
  const source = document.referrer || "direct";
  try {
    const client = await lateClient();
    // The answer may be an error. The view has happened all the same.
    await client.from("blog_post_views").insert({ post_id, viewer_id: storedSession()?.user.id ?? null, source });
    logAnalyticsEvent("content", "blog_viewed", { post_id, source });
  } catch {
    // nobody waits for it
  }
}

/** Counts one view for as long as it stands on a page, if its reader has agreed to be counted. */
export function BlogViewTracker({ postId }: { postId: string }) {
  const isCounted = useRef(false);
  useEffect(() => {
    if (!postId || isCounted.current || !mayCount()) return;
    isCounted.current = true;
    void countView(postId);
  }, [postId]);
  return null;
}
