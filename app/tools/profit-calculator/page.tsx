/*
 * Route for the profit calculator. One texts object describes the page to search engines and fills
 * the frame around the tool.
 */
import { toolMeta } from "~/tools/page/tool-meta";
import { ToolPage } from "~/tools/page/tool-page";
import { ProfitCalculatorTool } from "~/tools/profit/profit-calculator-tool";
import { profitTexts } from "~/tools/profit/profit-texts";

export const meta = () => toolMeta(profitTexts);

function ProfitCalculatorPage() {
  return (
    <ToolPage texts={profitTexts}>
      <ProfitCalculatorTool />
    </ToolPage>
  );
}

export { ProfitCalculatorPage as default };
