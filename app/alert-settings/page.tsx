import { pageMeta } from "~/core/page-meta";
import { AlertSettingsPage } from "~/feed/alert-settings/alert-settings-page";

export const meta = () =>
  pageMeta({
    title: "Alert Settings",
    description: "Choose which signal changes and prices raise an alert.",
    robots: "noindex",
  });

export default AlertSettingsPage;
