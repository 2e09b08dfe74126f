import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Community",
    description: "Discover and join public groups for traders and providers.",
    robots: "noindex, nofollow",
  });

export { CommunityHomePage as default } from "~/community/hub/community-home-page";
