import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Permissions");

export { UserPermissionsPage as default } from "~/admin/governance/permissions/user-permissions-page";
