import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("System Alerts");

export { SystemAlertsPage as default } from "~/admin/safety/system-alerts/system-alerts-page";
