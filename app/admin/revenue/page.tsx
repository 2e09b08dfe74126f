import { consoleMeta } from "~/admin/console-meta";
import { RevenueAnalyticsPage } from "~/admin/finance/revenue/revenue-analytics-page";

export const meta = () => consoleMeta("Revenue");

export default RevenueAnalyticsPage;
