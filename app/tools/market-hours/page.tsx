/*
 * Route for the market hours tool. Metadata and page frame draw on the same texts, so wording is
 * changed in one place.
 */
import { marketHoursTexts } from "~/tools/market-hours/market-hours-texts";
import { MarketHoursTool } from "~/tools/market-hours/market-hours-tool";
import { toolMeta } from "~/tools/page/tool-meta";
import { ToolPage } from "~/tools/page/tool-page";

export const meta = () => toolMeta(marketHoursTexts);

function MarketHoursPage() {
  return (
    <ToolPage texts={marketHoursTexts}>
      <MarketHoursTool />
    </ToolPage>
  );
}

export { MarketHoursPage as default };
