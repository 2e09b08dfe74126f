import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Account Manager Assignments");

export { AccountManagersPage as default } from "~/admin/governance/account-managers/account-managers-page";
