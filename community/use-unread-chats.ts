import type { Aside } from "~/core/backend/use-live-queries";
import { unreadIn } from "~/core/unread";
import { useChatGroups } from "./use-chat-groups";
import { useDmInbox } from "./use-dm-inbox";

/** How many messages are unread in all chats that have been read so far. Muted ones count as well. */
export function useUnreadChats(aside?: Aside): number {
  const inbox = useDmInbox(aside);
  const groups = useChatGroups(aside);
  return unreadIn(inbox.data ?? []) + unreadIn(groups.data ?? []);
}
