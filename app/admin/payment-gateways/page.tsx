import { consoleMeta } from "~/admin/console-meta";
import { PaymentGatewaysPage } from "~/admin/finance/gateways/payment-gateways-page";

export const meta = () => consoleMeta("Payment Gateways");

export default PaymentGatewaysPage;
