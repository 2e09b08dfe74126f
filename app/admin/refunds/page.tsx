import { consoleMeta } from "~/admin/console-meta";
import { RefundsPage } from "~/admin/finance/refunds/refunds-page";

export const meta = () => consoleMeta("Refunds & Disputes");

export default RefundsPage;
