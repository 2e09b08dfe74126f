/*
 * Offers the closed trades as CSV, as JSON or as a written report. Each item hands the list it was
 * given to an export function, which makes and saves the file at once, so the menu keeps no state
 * of its own.
 */
import { FileJson, FileSpreadsheet, FileText } from "lucide-react";
import { useSafeTranslations } from "~/core/translation";
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from "~/ui/dropdown-menu";
import type { TradeJournalEntry } from "../trade-journal";
import { summarizeTrades } from "../trade-statistics";
import { ExportButton } from "./export-button";
import { exportTradesCsv, exportTradesJson, exportTradingReport } from "./export-trades";

/** Begins open: it is fetched when its button is pressed, and takes that button's place. */
export function ExportMenu({ closed }: { closed: TradeJournalEntry[] }) {
  const t = useSafeTranslations("journal");
  // Not being modal, the open menu leaves the rest of the page usable. `asChild` makes the
  // ExportButton itself the trigger instead of wrapping it in a second button. The summary is
  // computed only when the report is chosen.
  return (
    <DropdownMenu defaultOpen modal={false}>
      <DropdownMenuTrigger asChild>
        <ExportButton />
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        <DropdownMenuItem onSelect={() => exportTradesCsv(closed)}>
          <FileSpreadsheet aria-hidden />
          {t("exportCsv")}
        </DropdownMenuItem>
        <DropdownMenuItem onSelect={() => exportTradesJson(closed)}>
          <FileJson aria-hidden />
          {t("exportJson")}
        </DropdownMenuItem>
        <DropdownMenuSeparator />
        <DropdownMenuItem onSelect={() => exportTradingReport(closed, summarizeTrades(closed))}>
          <FileText aria-hidden />
          {t("generateReport")}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  );
}
