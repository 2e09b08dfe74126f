import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Platform Health");

export { PlatformHealthPage as default } from "~/admin/governance/platform-health/platform-health-page";
