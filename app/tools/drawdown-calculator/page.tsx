/*
 * Route for the drawdown calculator. One set of texts serves both the metadata and the frame that
 * is drawn around the tool.
 */
import { drawdownTexts } from "~/tools/drawdown/drawdown-texts";
import { DrawdownTool } from "~/tools/drawdown/drawdown-tool";
import { toolMeta } from "~/tools/page/tool-meta";
import { ToolPage } from "~/tools/page/tool-page";

export const meta = () => toolMeta(drawdownTexts);

function DrawdownCalculatorPage() {
  return (
    <ToolPage texts={drawdownTexts}>
      <DrawdownTool />
    </ToolPage>
  );
}

export { DrawdownCalculatorPage as default };
