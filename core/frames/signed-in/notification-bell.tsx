import { Bell } from "lucide-react";
import { unreadLabel } from "~/community/people";
import { useChatGroups } from "~/community/use-chat-groups";
import { useDmInbox } from "~/community/use-dm-inbox";
import { useSignalAlerts } from "~/core/alerts/use-signal-alerts";
import { LocaleLink } from "~/core/locale/locale-link";
import { unreadIn } from "~/core/unread";
import { buttonVariants } from "~/ui/button";

/**
 * One number for everything unread, once all of it has been read: it doesn't climb while the page comes up. Muted
 * conversations count like the others.
 */
export function NotificationBell() {
  const aside = { isAside: true };
  const alerts = useSignalAlerts(aside);
  const inbox = useDmInbox(aside);
  const groups = useChatGroups(aside);
  const isCounting = [alerts, inbox, groups].some(({ isPending }) => isPending);
  const total = isCounting ? 0 : alerts.unreadCount + unreadIn(inbox.data ?? []) + unreadIn(groups.data ?? []);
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
          className="pointer-events-none absolute top-0.5 left-4.5 flex h-4 min-w-4 items-center justify-center rounded-full bg-destructive px-1 text-10 font-semibold text-destructive-foreground"
        >
          {unreadLabel(total)}
        </span>
      )}
    </div>
  );
}
