/*
 * Route for the margin calculator. Its texts go to the metadata as well as to the frame that holds
 * the tool.
 */
import { MarginCalculatorTool } from "~/tools/margin/margin-calculator-tool";
import { marginTexts } from "~/tools/margin/margin-texts";
import { toolMeta } from "~/tools/page/tool-meta";
import { ToolPage } from "~/tools/page/tool-page";

export const meta = () => toolMeta(marginTexts);

function MarginCalculatorPage() {
  return (
    <ToolPage texts={marginTexts}>
      <MarginCalculatorTool />
    </ToolPage>
  );
}

export { MarginCalculatorPage as default };
