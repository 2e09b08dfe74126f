import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Campaigns");

export { CampaignsPage as default } from "~/admin/growth/campaigns/campaigns-page";
