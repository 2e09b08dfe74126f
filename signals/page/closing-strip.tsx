import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { dateText } from "~/ui/format/dates";
import { signedPercent } from "~/ui/format/percent";
import { formatSignalPrice } from "../format-signal-price";
import { ResultBadge } from "../result-badge";
import { signalEntry } from "../signal-levels";
import { closingWords } from "./closing-words";
import type { SignalDetails } from "./signal-details";

/** How and when a closed signal ended. */
export function ClosingStrip({ signal }: { signal: SignalDetails }) {
  const { result, pnl_percentage: profit, exit_price: exit, closed_data_source: source } = signal;
  const entry = signalEntry(signal);
  return (
    <Card className="flex flex-wrap items-center gap-x-3 gap-y-2 px-3 py-2.5 text-xs text-muted-foreground">
      <ResultBadge result={result}>{profit !== null && ` (${signedPercent(profit)})`}</ResultBadge>
      {profit !== null && exit && entry && (
        <span>
          From <span className="figure">{formatSignalPrice(entry)}</span> to{" "}
          <span className="figure">{formatSignalPrice(exit)}</span>
        </span>
      )}
      {signal.exit_reason && <span>{closingWords(signal.exit_reason)}</span>}
      {signal.closed_at && <span>Closed {dateText(signal.closed_at, "dd MMM yyyy")}</span>}
      {source && (
        <span
          title="Data source the engine used to close this signal"
          className="rounded-sm bg-muted px-1.5 py-0.5 font-mono text-xs"
        >
          via {closingWords(source)}
        </span>
      )}
      {signal.providers && (
        <Button asChild variant="outline" size="sm" className="ml-auto">
          <LocaleLink to={`/provider/${signal.providers.id}`}>View Live Signals</LocaleLink>
        </Button>
      )}
    </Card>
  );
}
