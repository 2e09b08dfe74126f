/*
 * Names the list of live streams, while a single stream has its own page.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Live Streams",
    description: "Watch traders stream live — analysis, trade setups, and market commentary across Vornacle.",
  });

export { LiveStreamsPage as default } from "~/community/live/list/live-streams-page";
