import { consoleMeta } from "~/admin/console-meta";
import { AnnouncementsAdminPage } from "~/admin/growth/announcements/announcements-admin-page";

export const meta = () => consoleMeta("Announcements");

export default AnnouncementsAdminPage;
