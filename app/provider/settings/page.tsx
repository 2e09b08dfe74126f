/*
 * Route for a provider's settings: noindex, nofollow metadata here, with the page itself
 * re-exported from elsewhere.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Profile Settings",
    description: "Your public provider profile, prices and identity check.",
    robots: "noindex, nofollow",
  });

export { ProviderSettingsPage as default } from "~/provider/settings/provider-settings-page";
