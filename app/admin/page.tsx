import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Admin Dashboard");

export { AdminDashboardPage as default } from "~/admin/governance/home/admin-dashboard-page";
