import { consoleMeta } from "~/admin/console-meta";
import { PaymentRecoveryPage } from "~/admin/finance/recovery/payment-recovery-page";

export const meta = () => consoleMeta("Payment Recovery");

export default PaymentRecoveryPage;
