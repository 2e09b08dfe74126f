import { pageMeta } from "~/core/page-meta";
import { MyProvidersPage } from "~/discovery/my-providers/my-providers-page";

export const meta = () =>
  pageMeta({
    title: "My Providers",
    description: "Manage the signal providers you follow and your active subscriptions.",
    robots: "noindex, nofollow",
  });

export default MyProvidersPage;
