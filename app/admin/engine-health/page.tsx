import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Signal Engine Health");

export { EngineHealthPage as default } from "~/admin/governance/engine-health/engine-health-page";
