import { ComparisonPage, comparisonMeta } from "~/site/compare/comparison-page";
import { vornacleVsCopyTrading } from "~/site/compare/vornacle-vs-copy-trading";

export const meta = () => comparisonMeta(vornacleVsCopyTrading);

function VornacleVsCopyTradingPage() {
  return <ComparisonPage comparison={vornacleVsCopyTrading} />;
}

export { VornacleVsCopyTradingPage as default };
