import { Bell, ChevronRight, MessageCircle } from "lucide-react";
import { UnreadCountBadge } from "~/community/chat-list-row";
import { useUnreadChats } from "~/community/use-unread-chats";
import { LocaleLink } from "~/core/locale/locale-link";
import { useAuth } from "~/core/session/use-auth";
import { Card } from "~/ui/card";
import { Page } from "~/ui/page";
import { NotificationSettings } from "./notification-settings";
import { RecentAlerts } from "./recent-alerts";

/** What the platform told the user lately, and how it reaches them. The bell leads here: what it counts comes first. */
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

/** The bell counts them as well. The line stands there from the start, so that no number moves what is below it. */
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
