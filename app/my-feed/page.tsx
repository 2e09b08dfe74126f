/*
 * Names the user's personal signal feed and keeps it out of search results, as it differs by user.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Intelligence Feed",
    description:
      "Your personalised signal feed — top-ranked signals across followed providers, plus platform announcements.",
    robots: "noindex, nofollow",
  });

export { IntelligenceFeedPage as default } from "~/feed/intelligence/intelligence-feed-page";
