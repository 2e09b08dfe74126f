/*
 * Route for the trading budget planner. Its texts supply the metadata and the shared frame, in
 * which the tool is drawn.
 */
import { BudgetPlannerTool } from "~/tools/budget/budget-planner-tool";
import { budgetTexts } from "~/tools/budget/budget-texts";
import { toolMeta } from "~/tools/page/tool-meta";
import { ToolPage } from "~/tools/page/tool-page";

export const meta = () => toolMeta(budgetTexts);

function TradingBudgetPlannerPage() {
  return (
    <ToolPage texts={budgetTexts}>
      <BudgetPlannerTool />
    </ToolPage>
  );
}

export { TradingBudgetPlannerPage as default };
