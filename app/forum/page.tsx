/*
 * Names the chats page and keeps it out of search results, since it is personal.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Chats",
    description: "Your community group chats and direct messages on Vornacle.",
    robots: "noindex, nofollow",
  });

export { ChatsPage as default } from "~/community/forum/chats-page";
