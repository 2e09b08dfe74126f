/*
 * Names the notification settings and keeps them unindexed, though robots may still follow their
 * links.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Notification Settings",
    description: "Choose which notices reach you, and by which way.",
    robots: "noindex",
  });

export { NotificationSettingsPage as default } from "~/feed/notifications/notification-settings-page";
