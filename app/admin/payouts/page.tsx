import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Payouts");

export { PayoutRequestsPage as default } from "~/admin/finance/payouts/payout-requests-page";
