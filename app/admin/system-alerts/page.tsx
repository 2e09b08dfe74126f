import { consoleMeta } from "~/admin/console-meta";
import { SystemAlertsPage } from "~/admin/safety/system-alerts/system-alerts-page";

export const meta = () => consoleMeta("System Alerts");

export default SystemAlertsPage;
