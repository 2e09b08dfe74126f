import { consoleMeta } from "~/admin/console-meta";
import { PaymentsHubPage } from "~/admin/finance/hub/payments-hub-page";

export const meta = () => consoleMeta("Payments Hub");

export default PaymentsHubPage;
