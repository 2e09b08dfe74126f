import type { Aside } from "~/core/backend/use-live-queries";
import { unreadIn } from "~/core/unread";
import { useChatGroups } from "./use-chat-groups";
import { useDmInbox } from "./use-dm-inbox";

/** How many messages are unread in all chats; undefined until all of them have been read. Muted ones count as well. */
export function useUnreadChats(aside?: Aside): number | undefined {
  const inbox = useDmInbox(aside);
  const groups = useChatGroups(aside);
  if (inbox.isPending || groups.isPending) return undefined;
  return unreadIn(inbox.data ?? []) + unreadIn(groups.data ?? []);
}
