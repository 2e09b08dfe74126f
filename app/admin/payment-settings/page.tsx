import { consoleMeta } from "~/admin/console-meta";
import { PaymentSettingsPage } from "~/admin/finance/settings/payment-settings-page";

export const meta = () => consoleMeta("Payment Settings");

export default PaymentSettingsPage;
