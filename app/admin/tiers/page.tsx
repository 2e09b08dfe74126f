import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Tier Management");

export { TierManagementPage as default } from "~/admin/safety/tiers/tier-management-page";
