import { consoleMeta } from "~/admin/console-meta";
import { AccountManagersPage } from "~/admin/governance/account-managers/account-managers-page";

export const meta = () => consoleMeta("Account Manager Assignments");

export default AccountManagersPage;
