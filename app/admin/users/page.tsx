import { consoleMeta } from "~/admin/console-meta";
import { UserManagementPage } from "~/admin/governance/users/user-management-page";

export const meta = () => consoleMeta("Users");

export default UserManagementPage;
