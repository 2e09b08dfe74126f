import { consoleMeta } from "~/admin/console-meta";
import { ProviderApplicationsPage } from "~/admin/safety/applications/provider-applications-page";

export const meta = () => consoleMeta("Provider Applications");

export default ProviderApplicationsPage;
