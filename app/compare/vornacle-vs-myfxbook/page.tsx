import { ComparisonPage, comparisonMeta } from "~/site/compare/comparison-page";
import { vornacleVsMyfxbook } from "~/site/compare/vornacle-vs-myfxbook";

export const meta = () => comparisonMeta(vornacleVsMyfxbook);

export default function VornacleVsMyfxbookPage() {
  return <ComparisonPage comparison={vornacleVsMyfxbook} />;
}
