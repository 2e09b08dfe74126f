/*
 * Gives each stream the same general title, whichever one is open.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({ title: "Watch Live Stream", description: "Watch a live trader stream on Vornacle." });

export { LiveStreamWatchPage as default } from "~/community/live/watch/live-stream-watch-page";
