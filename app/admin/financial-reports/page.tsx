import { consoleMeta } from "~/admin/console-meta";
import { FinancialReportsPage } from "~/admin/finance/reports/financial-reports-page";

export const meta = () => consoleMeta("Financial Reports");

export default FinancialReportsPage;
