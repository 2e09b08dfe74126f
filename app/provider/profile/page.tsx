import { pageMeta } from "~/core/page-meta";
import { ProviderProfilePage } from "~/discovery/profile/provider-profile-page";

export const meta = () =>
  pageMeta({
    title: "Provider Workspace",
    description: "Manage your signal provider profile, signals, and subscribers.",
    robots: "noindex, nofollow",
  });

export default ProviderProfilePage;
