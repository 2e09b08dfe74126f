/*
 * Route for the pip calculator. The shared frame gets the same texts as the metadata and wraps the
 * tool.
 */
import { toolMeta } from "~/tools/page/tool-meta";
import { ToolPage } from "~/tools/page/tool-page";
import { PipCalculatorTool } from "~/tools/pip/pip-calculator-tool";
import { pipTexts } from "~/tools/pip/pip-texts";

export const meta = () => toolMeta(pipTexts);

function PipCalculatorPage() {
  return (
    <ToolPage texts={pipTexts}>
      <PipCalculatorTool />
    </ToolPage>
  );
}

export { PipCalculatorPage as default };
