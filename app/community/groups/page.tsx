import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Groups",
    description: "Group chats and broadcast channels on Vornacle.",
    robots: "noindex, nofollow",
  });

export { GroupsPage as default } from "~/community/groups/groups-page";
