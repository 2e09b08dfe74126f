import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Provider Performance");

export { ProviderPerformancePage as default } from "~/admin/safety/ranking/provider-performance-page";
