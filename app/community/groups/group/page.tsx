import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({ title: "Group Chat", description: "A conversation on Vornacle.", robots: "noindex, nofollow" });

export { GroupThreadPage as default } from "~/community/groups/group-thread-page";
