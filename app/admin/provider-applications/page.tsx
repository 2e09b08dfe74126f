import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Provider Applications");

export { ProviderApplicationsPage as default } from "~/admin/safety/applications/provider-applications-page";
