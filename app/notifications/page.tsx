import { pageMeta } from "~/core/page-meta";
import { NotificationSettingsPage } from "~/feed/notifications/notification-settings-page";

export const meta = () =>
  pageMeta({
    title: "Notification Settings",
    description: "Choose which notices reach you, and by which way.",
    robots: "noindex",
  });

export default NotificationSettingsPage;
