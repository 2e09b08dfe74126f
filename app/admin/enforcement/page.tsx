import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Enforcement");

export { EnforcementPage as default } from "~/admin/safety/violations/enforcement-page";
