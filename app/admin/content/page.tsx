import { consoleMeta } from "~/admin/console-meta";
import { ContentManagementPage } from "~/admin/safety/content/content-management-page";

export const meta = () => consoleMeta("Content Management");

export default ContentManagementPage;
