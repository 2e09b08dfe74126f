import { consoleMeta } from "~/admin/console-meta";
import { GrowthAnalyticsPage } from "~/admin/growth/growth/growth-analytics-page";

export const meta = () => consoleMeta("Growth");

export default GrowthAnalyticsPage;
