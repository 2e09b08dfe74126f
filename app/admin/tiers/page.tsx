import { consoleMeta } from "~/admin/console-meta";
import { TierManagementPage } from "~/admin/safety/tiers/tier-management-page";

export const meta = () => consoleMeta("Tier Management");

export default TierManagementPage;
