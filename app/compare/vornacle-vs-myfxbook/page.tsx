import { ComparisonPage, comparisonMeta } from "~/site/compare/comparison-page";
import { vornacleVsMyfxbook } from "~/site/compare/vornacle-vs-myfxbook";

export const meta = () => comparisonMeta(vornacleVsMyfxbook);

function VornacleVsMyfxbookPage() {
  return <ComparisonPage comparison={vornacleVsMyfxbook} />;
}

export { VornacleVsMyfxbookPage as default };
