import { SubscriptionPage } from "~/account/subscription/subscription-page";
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Subscription",
    description: "Your plan, your payments and the providers you pay for.",
    robots: "noindex, nofollow",
  });

export default SubscriptionPage;
