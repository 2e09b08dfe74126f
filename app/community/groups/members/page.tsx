import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({ title: "Members", description: "Who takes part in a group on Vornacle.", robots: "noindex, nofollow" });

export { GroupMembersPage as default } from "~/community/groups/group-members-page";
