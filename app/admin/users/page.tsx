import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Users");

export { UserManagementPage as default } from "~/admin/governance/users/user-management-page";
