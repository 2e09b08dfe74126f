/*
 * Route for the account settings: noindex, nofollow metadata here, the page re-exported from the
 * account code.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Settings",
    description: "Manage your Vornacle account — email, password, two-factor, preferences, and privacy.",
    robots: "noindex, nofollow",
  });

export { SettingsPage as default } from "~/account/settings/settings-page";
