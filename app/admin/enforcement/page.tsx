import { consoleMeta } from "~/admin/console-meta";
import { EnforcementPage } from "~/admin/safety/violations/enforcement-page";

export const meta = () => consoleMeta("Enforcement");

export default EnforcementPage;
