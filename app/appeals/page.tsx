import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Content Appeals",
    description: "Track your appeals against moderation decisions and read what our team answered.",
    robots: "noindex, nofollow",
  });

export { ContentAppealsPage as default } from "~/account/appeals/content-appeals-page";
