import { consoleMeta } from "~/admin/console-meta";
import { ApiSourcesPage } from "~/admin/governance/api-sources/api-sources-page";

export const meta = () => consoleMeta("API Sources");

export default ApiSourcesPage;
