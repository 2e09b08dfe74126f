import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Explore Groups",
    description: "Discover and join public community groups on Vornacle.",
    robots: "noindex, nofollow",
  });

export { ExploreGroupsPage as default } from "~/community/explore/explore-groups-page";
