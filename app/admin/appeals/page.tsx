import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Ban Appeals");

export { BanAppealsPage as default } from "~/admin/governance/appeals/ban-appeals-page";
