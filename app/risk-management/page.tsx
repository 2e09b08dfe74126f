/*
 * Route for the risk management page: noindex, nofollow metadata here, the page re-exported from
 * the journal code.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Risk Management",
    description: "Position sizing, risk/reward analysis and risk limits for your trades.",
    robots: "noindex, nofollow",
  });

export { RiskManagementPage as default } from "~/journal/risk/risk-management-page";
