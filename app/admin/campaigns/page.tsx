import { consoleMeta } from "~/admin/console-meta";
import { CampaignsPage } from "~/admin/growth/campaigns/campaigns-page";

export const meta = () => consoleMeta("Campaigns");

export default CampaignsPage;
