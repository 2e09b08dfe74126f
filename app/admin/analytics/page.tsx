import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Analytics");

export { SystemAnalyticsPage as default } from "~/admin/growth/analytics/system-analytics-page";
