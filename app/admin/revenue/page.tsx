import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Revenue");

export { RevenueAnalyticsPage as default } from "~/admin/finance/revenue/revenue-analytics-page";
