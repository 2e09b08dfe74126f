/*
 * Route for the trade journal. It lies outside /tools but is built like the calculators, from
 * shared texts, frame and tool.
 */
import { toolMeta } from "~/tools/page/tool-meta";
import { ToolPage } from "~/tools/page/tool-page";
import { tradeJournalTexts } from "~/tools/trade-journal/trade-journal-texts";
import { TradeJournalTool } from "~/tools/trade-journal/trade-journal-tool";

export const meta = () => toolMeta(tradeJournalTexts);

function TradeJournalPage() {
  return (
    <ToolPage texts={tradeJournalTexts}>
      <TradeJournalTool />
    </ToolPage>
  );
}

export { TradeJournalPage as default };
