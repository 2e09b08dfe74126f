import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Subscriptions");

export { SubscriptionManagementPage as default } from "~/admin/finance/subscriptions/subscription-management-page";
