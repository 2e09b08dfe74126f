/*
 * Route for the compound calculator. The same texts feed the metadata and the page frame, and the
 * tool sits inside that frame.
 */
import { compoundTexts } from "~/tools/compound/compound-texts";
import { CompoundTool } from "~/tools/compound/compound-tool";
import { toolMeta } from "~/tools/page/tool-meta";
import { ToolPage } from "~/tools/page/tool-page";

export const meta = () => toolMeta(compoundTexts);

function CompoundCalculatorPage() {
  return (
    <ToolPage texts={compoundTexts}>
      <CompoundTool />
    </ToolPage>
  );
}

export { CompoundCalculatorPage as default };
