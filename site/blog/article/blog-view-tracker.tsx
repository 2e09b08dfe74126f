import { useEffect, useRef } from "react";
import { logAnalyticsEvent } from "~/core/analytics";
import { lateClient } from "~/core/backend/late-client";
import { storedSession } from "~/core/backend/session-store";
import { mayCount } from "~/core/chrome/cookie-decision";

async function countView(post_id: string): Promise<void> {
  const source = document.referrer || "direct";
  try {
    const client = await lateClient();
    // A refused insert isn't thrown, and doesn't keep the view from being logged.
    await client.from("blog_post_views").insert({ post_id, viewer_id: storedSession()?.user.id ?? null, source });
    logAnalyticsEvent("content", "blog_viewed", { post_id, source });
  } catch {
    // a view that isn't counted is no matter for the reader
  }
}

/** Counts one view each time that it is mounted, if the reader has agreed to be counted. */
export function BlogViewTracker({ postId }: { postId: string }) {
  const isCounted = useRef(false);
  useEffect(() => {
    if (!postId || isCounted.current || !mayCount()) return;
    isCounted.current = true;
    void countView(postId);
  }, [postId]);
  return null;
}
