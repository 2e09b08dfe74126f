import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Payments");

export { CryptoPaymentsPage as default } from "~/admin/finance/payments/crypto-payments-page";
