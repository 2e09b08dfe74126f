/*
 * Draws the link to the notifications, with a badge while anything is unread. The badge is hidden
 * from screen readers because the link's name already tells the number, and it lets presses
 * through to the link under it.
 */
import { Bell } from "lucide-react";
import { unreadLabel } from "~/community/people";
import { useUnreadChats } from "~/community/use-unread-chats";
import { useOwnNews } from "~/core/alerts/use-own-news";
import { LocaleLink } from "~/core/locale/locale-link";
import { buttonVariants } from "~/ui/button";

/** One number for everything unread. */
export function NotificationBell() {
  // With 3 unread news and 2 unread chats the link is called "Notifications (5 unread)". At 0 the
  // name has no number and the badge is left out.
  const total = useOwnNews().unreadCount + useUnreadChats({ isAside: true });
  return (
    <div className="relative">
      <LocaleLink
        to="/notifications"
        aria-label={total > 0 ? `Notifications (${total} unread)` : "Notifications"}
        className={buttonVariants({ variant: "ghost", className: "size-9 p-0 [&_svg]:size-4" })}
      >
        <Bell aria-hidden />
      </LocaleLink>
      {total > 0 && (
        <span
          aria-hidden
          className="pointer-events-none absolute top-0.5 left-6.5 flex h-4 -translate-x-1/2 min-w-4 items-center justify-center rounded-full bg-destructive px-1 text-10 font-semibold text-destructive-foreground"
        >
          {unreadLabel(total)}
        </span>
      )}
    </div>
  );
}
