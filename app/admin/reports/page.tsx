import { consoleMeta } from "~/admin/console-meta";
import { AlertsAndReportsPage } from "~/admin/safety/reports/alerts-and-reports-page";

export const meta = () => consoleMeta("Alerts & Reports");

export default AlertsAndReportsPage;
