import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Providers");

export { ProviderDirectoryPage as default } from "~/admin/safety/directory/provider-directory-page";
