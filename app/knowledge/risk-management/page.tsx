/*
 * Shows the riskManagement article in the shared article layout, with metadata drawn from the same
 * object.
 */
import { ArticlePage, articleMeta } from "~/site/knowledge/article-page";
import { riskManagement } from "~/site/knowledge/risk-management";

export const meta = () => articleMeta(riskManagement);

function RiskManagementPage() {
  return <ArticlePage article={riskManagement} />;
}

export { RiskManagementPage as default };
