/*
 * Route for the provider workspace: noindex, nofollow metadata here, the page itself re-exported
 * from the discovery code.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Provider Workspace",
    description: "Manage your signal provider profile, signals, and subscribers.",
    robots: "noindex, nofollow",
  });

export { ProviderProfilePage as default } from "~/discovery/profile/provider-profile-page";
