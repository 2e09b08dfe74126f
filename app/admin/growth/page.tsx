import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Growth");

export { GrowthAnalyticsPage as default } from "~/admin/growth/growth/growth-analytics-page";
