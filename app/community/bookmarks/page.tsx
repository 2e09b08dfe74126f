import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Bookmarks",
    description: "The conversations, messages and signals that you saved on Vornacle.",
    robots: "noindex, nofollow",
  });

export { BookmarksPage as default } from "~/community/bookmarks/bookmarks-page";
