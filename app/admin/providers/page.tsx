import { consoleMeta } from "~/admin/console-meta";
import { ProviderDirectoryPage } from "~/admin/safety/directory/provider-directory-page";

export const meta = () => consoleMeta("Providers");

export default ProviderDirectoryPage;
