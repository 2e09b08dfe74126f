import { consoleMeta } from "~/admin/console-meta";
import { CryptoPaymentsPage } from "~/admin/finance/payments/crypto-payments-page";

export const meta = () => consoleMeta("Payments");

export default CryptoPaymentsPage;
