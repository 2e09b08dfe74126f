import { grouped } from "~/ui/format/counts";

export const unreadIn = (chats: { unreadCount: number }[]): number =>
  chats.reduce((sum, { unreadCount }) => sum + unreadCount, 0);

/** Adds the number of unread messages to a text. Muted chats count like the others. */
export function withUnread(text: string, chats: { unreadCount: number }[]): string {
  const unread = unreadIn(chats);
  return unread > 0 ? `${text} · ${grouped(unread)} unread` : text;
}
