import { consoleMeta } from "~/admin/console-meta";
import { EngineHealthPage } from "~/admin/governance/engine-health/engine-health-page";

export const meta = () => consoleMeta("Signal Engine Health");

export default EngineHealthPage;
