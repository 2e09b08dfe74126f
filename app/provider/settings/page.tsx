import { pageMeta } from "~/core/page-meta";
import { ProviderSettingsPage } from "~/provider/settings/provider-settings-page";

export const meta = () =>
  pageMeta({
    title: "Profile Settings",
    description: "Your public provider profile, prices and identity check.",
    robots: "noindex, nofollow",
  });

export default ProviderSettingsPage;
