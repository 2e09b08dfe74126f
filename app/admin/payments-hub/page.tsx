import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Payments Hub");

export { PaymentsHubPage as default } from "~/admin/finance/hub/payments-hub-page";
