import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Announcements");

export { AnnouncementsAdminPage as default } from "~/admin/growth/announcements/announcements-admin-page";
