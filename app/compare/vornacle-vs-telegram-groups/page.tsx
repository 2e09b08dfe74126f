import { ComparisonPage, comparisonMeta } from "~/site/compare/comparison-page";
import { vornacleVsTelegramGroups } from "~/site/compare/vornacle-vs-telegram-groups";

export const meta = () => comparisonMeta(vornacleVsTelegramGroups);

function VornacleVsTelegramGroupsPage() {
  return <ComparisonPage comparison={vornacleVsTelegramGroups} />;
}

export { VornacleVsTelegramGroupsPage as default };
