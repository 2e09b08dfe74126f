/*
 * Route for the risk/reward calculator. The frame and the metadata share one texts object, and the
 * tool is the frame's child.
 */
import { toolMeta } from "~/tools/page/tool-meta";
import { ToolPage } from "~/tools/page/tool-page";
import { riskRewardTexts } from "~/tools/risk-reward/risk-reward-texts";
import { RiskRewardTool } from "~/tools/risk-reward/risk-reward-tool";

export const meta = () => toolMeta(riskRewardTexts);

function RiskRewardCalculatorPage() {
  return (
    <ToolPage texts={riskRewardTexts}>
      <RiskRewardTool />
    </ToolPage>
  );
}

export { RiskRewardCalculatorPage as default };
