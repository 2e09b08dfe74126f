import { pageMeta } from "~/core/page-meta";
import { RiskManagementPage } from "~/journal/risk/risk-management-page";

export const meta = () =>
  pageMeta({
    title: "Risk Management",
    description: "Position sizing, risk/reward analysis and risk limits for your trades.",
    robots: "noindex, nofollow",
  });

export default RiskManagementPage;
