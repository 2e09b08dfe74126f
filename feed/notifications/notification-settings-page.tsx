import { Bell } from "lucide-react";
import { useAuth } from "~/core/session/use-auth";
import { Page } from "~/ui/page";
import { NotificationSettings } from "./notification-settings";
import { RecentAlerts } from "./recent-alerts";

/** How the platform reaches the user, and what it told them lately. */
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
      <div className="grid grid-cols-1 items-start gap-4 md:grid-cols-[minmax(0,1fr)_20rem] xl:grid-cols-[minmax(0,1fr)_22.5rem]">
        <NotificationSettings key={user.id} userId={user.id} />
        {/* What happened comes before the settings: on phones above them, elsewhere beside them. */}
        <RecentAlerts className="max-md:order-first md:sticky md:top-[calc(4rem+var(--top-inset))]" />
      </div>
    </Page>
  );
}
