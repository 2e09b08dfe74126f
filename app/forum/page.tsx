import { ChatsPage } from "~/community/forum/chats-page";
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Chats",
    description: "Your community group chats and direct messages on Vornacle.",
    robots: "noindex, nofollow",
  });

export default ChatsPage;
