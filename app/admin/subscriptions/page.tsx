import { consoleMeta } from "~/admin/console-meta";
import { SubscriptionManagementPage } from "~/admin/finance/subscriptions/subscription-management-page";

export const meta = () => consoleMeta("Subscriptions");

export default SubscriptionManagementPage;
