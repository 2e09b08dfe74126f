import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Revenue Share");

export { RevenueSharePage as default } from "~/admin/safety/tiers/revenue-share-page";
