import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Forum");

export { ForumAdminPage as default } from "~/admin/safety/forum/forum-admin-page";
