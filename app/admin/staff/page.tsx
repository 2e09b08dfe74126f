import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Staff Management");

export { StaffManagementPage as default } from "~/admin/governance/staff/staff-management-page";
