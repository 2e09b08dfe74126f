import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Alerts & Reports");

export { AlertsAndReportsPage as default } from "~/admin/safety/reports/alerts-and-reports-page";
