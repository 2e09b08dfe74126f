import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Payment Recovery");

export { PaymentRecoveryPage as default } from "~/admin/finance/recovery/payment-recovery-page";
