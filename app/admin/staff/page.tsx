import { consoleMeta } from "~/admin/console-meta";
import { StaffManagementPage } from "~/admin/governance/staff/staff-management-page";

export const meta = () => consoleMeta("Staff Management");

export default StaffManagementPage;
