import { pageMeta } from "~/core/page-meta";
import { IntelligenceFeedPage } from "~/feed/intelligence/intelligence-feed-page";

export const meta = () =>
  pageMeta({
    title: "Intelligence Feed",
    description:
      "Your personalised signal feed — top-ranked signals across followed providers, plus platform announcements.",
    robots: "noindex, nofollow",
  });

export default IntelligenceFeedPage;
