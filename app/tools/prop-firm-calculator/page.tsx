/*
 * Route for the prop firm calculator. The metadata and the frame around the tool are both made
 * from the same texts.
 */
import { toolMeta } from "~/tools/page/tool-meta";
import { ToolPage } from "~/tools/page/tool-page";
import { propFirmTexts } from "~/tools/prop-firm/prop-firm-texts";
import { PropFirmTool } from "~/tools/prop-firm/prop-firm-tool";

export const meta = () => toolMeta(propFirmTexts);

function PropFirmCalculatorPage() {
  return (
    <ToolPage texts={propFirmTexts}>
      <PropFirmTool />
    </ToolPage>
  );
}

export { PropFirmCalculatorPage as default };
