import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Refunds & Disputes");

export { RefundsPage as default } from "~/admin/finance/refunds/refunds-page";
