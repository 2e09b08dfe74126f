import { consoleMeta } from "~/admin/console-meta";
import { SystemAnalyticsPage } from "~/admin/growth/analytics/system-analytics-page";

export const meta = () => consoleMeta("Analytics");

export default SystemAnalyticsPage;
