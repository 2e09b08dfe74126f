import { Bell, ChevronRight, MessageCircle } from "lucide-react";
import { UnreadCountBadge } from "~/community/chat-list-row";
import { useUnreadChats } from "~/community/use-unread-chats";
import { LocaleLink } from "~/core/locale/locale-link";
import { useAuth } from "~/core/session/use-auth";
import { Card } from "~/ui/card";
import { Page } from "~/ui/page";
import { NotificationSettings } from "./notification-settings";
import { RecentAlerts } from "./recent-alerts";

/** The user's latest alerts, and how they are sent. The bell leads here, so what it counts comes first. */
export function NotificationSettingsPage() {
  const { user } = useAuth();
  if (!user) return null;
  return (
    <Page
      title="Notification Settings"
      description="Choose how you want to receive notifications"
      icon={Bell}
      backHref="/dashboard"
    >
      <div className="grid grid-cols-1 items-start gap-4 md:grid-cols-[16rem_minmax(0,1fr)] xl:grid-cols-[22.5rem_minmax(0,1fr)]">
        <div className="min-w-0 space-y-3 md:sticky md:top-[calc(4rem+var(--top-inset))]">
          <RecentAlerts />
          <UnreadChats />
        </div>
        <NotificationSettings key={user.id} userId={user.id} />
      </div>
    </Page>
  );
}

/**
 * A line for unread chats, which the bell counts, too. It is there from the start, so that nothing moves when the
 * number comes.
 */
function UnreadChats() {
  return (
    <Card>
      <LocaleLink
        to="/community"
        className="flex min-h-12 items-center gap-2.5 rounded-lg px-4 text-sm font-semibold text-foreground transition-colors hover:bg-secondary/50"
      >
        <MessageCircle aria-hidden className="size-4 text-muted-foreground" />
        Chats
        <UnreadCountBadge count={useUnreadChats({ isAside: true })} />
        <ChevronRight aria-hidden className="ml-auto size-4 text-muted-foreground" />
      </LocaleLink>
    </Card>
  );
}
