import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Transaction Monitoring");

export { TransactionMonitoringPage as default } from "~/admin/finance/monitor/transaction-monitoring-page";
