import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Roles");

export { RoleManagementPage as default } from "~/admin/governance/roles/role-management-page";
