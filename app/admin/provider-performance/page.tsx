import { consoleMeta } from "~/admin/console-meta";
import { ProviderPerformancePage } from "~/admin/safety/ranking/provider-performance-page";

export const meta = () => consoleMeta("Provider Performance");

export default ProviderPerformancePage;
