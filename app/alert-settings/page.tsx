import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Alert Settings",
    description: "Choose which signal changes and prices raise an alert.",
    robots: "noindex",
  });

export { AlertSettingsPage as default } from "~/feed/alert-settings/alert-settings-page";
