import { consoleMeta } from "~/admin/console-meta";
import { TransactionMonitoringPage } from "~/admin/finance/monitor/transaction-monitoring-page";

export const meta = () => consoleMeta("Transaction Monitoring");

export default TransactionMonitoringPage;
