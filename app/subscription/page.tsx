/*
 * Route for the user's subscription: noindex, nofollow metadata here, the page re-exported from
 * elsewhere.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Subscription",
    description: "Your plan, your payments and the providers you pay for.",
    robots: "noindex, nofollow",
  });

export { SubscriptionPage as default } from "~/account/subscription/subscription-page";
