/*
 * Names the list of providers a user follows, and keeps it out of search results.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "My Providers",
    description: "Manage the signal providers you follow and your active subscriptions.",
    robots: "noindex, nofollow",
  });

export { MyProvidersPage as default } from "~/discovery/my-providers/my-providers-page";
