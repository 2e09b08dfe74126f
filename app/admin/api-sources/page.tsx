import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("API Sources");

export { ApiSourcesPage as default } from "~/admin/governance/api-sources/api-sources-page";
