import { consoleMeta } from "~/admin/console-meta";
import { ForumAdminPage } from "~/admin/safety/forum/forum-admin-page";

export const meta = () => consoleMeta("Forum");

export default ForumAdminPage;
