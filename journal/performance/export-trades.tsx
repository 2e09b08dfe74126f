/*
 * A button that saves the closed trades as CSV for members of the required level and leads others
 * to the pricing page. It stays disabled until both membership and journal are known; otherwise a
 * click during loading would send paying members to the prices.
 */
import { Download } from "lucide-react";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { useLocaleRouter } from "~/core/locale/navigation";
import { exportTradesCsv } from "~/journal/trades/export-trades";
import { Button } from "~/ui/button";
import { isClosed, type TradeJournalEntry } from "../trade-journal";

/** Saves the same table as the journal does, for the same memberships. */
export function ExportTrades({ journal }: { journal: TradeJournalEntry[] | undefined }) {
  const { push } = useLocaleRouter();
  const { isTraderOrAbove, isLoading } = usePlatformFeatures();
  return (
    <Button
      variant="outline"
      disabled={isLoading || !journal}
      onClick={() => (isTraderOrAbove && journal ? exportTradesCsv(journal.filter(isClosed)) : push("/pricing"))}
    >
      <Download aria-hidden />
      Export
    </Button>
  );
}
