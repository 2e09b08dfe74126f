import { consoleMeta } from "~/admin/console-meta";
import { PayoutRequestsPage } from "~/admin/finance/payouts/payout-requests-page";

export const meta = () => consoleMeta("Payouts");

export default PayoutRequestsPage;
