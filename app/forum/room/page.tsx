/*
 * Gives each group conversation the same general title, whichever room is open.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({ title: "Chat", description: "A group's conversation on Vornacle.", robots: "noindex, nofollow" });

export { GroupChatRoom as default } from "~/community/forum/room/group-chat-room";
