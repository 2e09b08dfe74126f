import { consoleMeta } from "~/admin/console-meta";
import { RevenueSharePage } from "~/admin/safety/tiers/revenue-share-page";

export const meta = () => consoleMeta("Revenue Share");

export default RevenueSharePage;
