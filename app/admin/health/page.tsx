import { consoleMeta } from "~/admin/console-meta";
import { PlatformHealthPage } from "~/admin/governance/platform-health/platform-health-page";

export const meta = () => consoleMeta("Platform Health");

export default PlatformHealthPage;
