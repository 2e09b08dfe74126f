import { GroupChatRoom } from "~/community/forum/room/group-chat-room";
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({ title: "Chat", description: "A group's conversation on Vornacle.", robots: "noindex, nofollow" });

export default GroupChatRoom;
