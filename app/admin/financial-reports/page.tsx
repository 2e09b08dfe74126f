import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Financial Reports");

export { FinancialReportsPage as default } from "~/admin/finance/reports/financial-reports-page";
