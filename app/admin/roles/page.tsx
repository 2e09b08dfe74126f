import { consoleMeta } from "~/admin/console-meta";
import { RoleManagementPage } from "~/admin/governance/roles/role-management-page";

export const meta = () => consoleMeta("Roles");

export default RoleManagementPage;
