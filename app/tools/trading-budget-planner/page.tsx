import { BudgetPlannerTool } from "~/tools/budget/budget-planner-tool";
import { budgetTexts } from "~/tools/budget/budget-texts";
import { toolMeta } from "~/tools/page/tool-meta";
import { ToolPage } from "~/tools/page/tool-page";

export const meta = () => toolMeta(budgetTexts);

export default function TradingBudgetPlannerPage() {
  return (
    <ToolPage texts={budgetTexts}>
      <BudgetPlannerTool />
    </ToolPage>
  );
}
