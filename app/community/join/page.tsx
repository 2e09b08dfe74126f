import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Join a Group",
    description: "Browse or accept an invite to a Vornacle community group.",
    robots: "noindex, nofollow",
  });

export { JoinGroupPage as default } from "~/community/join/join-group-page";
