/*
 * Route for the position size calculator. Its texts are given to both the metadata and the shared
 * frame, which takes the tool as its child.
 */
import { toolMeta } from "~/tools/page/tool-meta";
import { ToolPage } from "~/tools/page/tool-page";
import { PositionSizeCalculatorTool } from "~/tools/position-size/position-size-calculator-tool";
import { positionSizeTexts } from "~/tools/position-size/position-size-texts";

export const meta = () => toolMeta(positionSizeTexts);

function PositionSizeCalculatorPage() {
  return (
    <ToolPage texts={positionSizeTexts}>
      <PositionSizeCalculatorTool />
    </ToolPage>
  );
}

export { PositionSizeCalculatorPage as default };
