import { consoleMeta } from "~/admin/console-meta";
import { AdminDashboardPage } from "~/admin/governance/home/admin-dashboard-page";

export const meta = () => consoleMeta("Admin Dashboard");

export default AdminDashboardPage;
