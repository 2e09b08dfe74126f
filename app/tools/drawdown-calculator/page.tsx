import { drawdownTexts } from "~/tools/drawdown/drawdown-texts";
import { DrawdownTool } from "~/tools/drawdown/drawdown-tool";
import { toolMeta } from "~/tools/page/tool-meta";
import { ToolPage } from "~/tools/page/tool-page";

export const meta = () => toolMeta(drawdownTexts);

export default function DrawdownCalculatorPage() {
  return (
    <ToolPage texts={drawdownTexts}>
      <DrawdownTool />
    </ToolPage>
  );
}
