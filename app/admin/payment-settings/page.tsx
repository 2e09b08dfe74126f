import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Payment Settings");

export { PaymentSettingsPage as default } from "~/admin/finance/settings/payment-settings-page";
