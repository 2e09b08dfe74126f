import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Payment Gateways");

export { PaymentGatewaysPage as default } from "~/admin/finance/gateways/payment-gateways-page";
