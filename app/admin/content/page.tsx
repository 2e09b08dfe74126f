import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Content Management");

export { ContentManagementPage as default } from "~/admin/safety/content/content-management-page";
