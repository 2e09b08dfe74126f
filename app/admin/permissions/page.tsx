import { consoleMeta } from "~/admin/console-meta";
import { UserPermissionsPage } from "~/admin/governance/permissions/user-permissions-page";

export const meta = () => consoleMeta("Permissions");

export default UserPermissionsPage;
