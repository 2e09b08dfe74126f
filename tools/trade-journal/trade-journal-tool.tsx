/*
 * Puts the journal page together: figures on top, then filter, export and the form, then the list
 * of trades. The trades come from usePublicJournal, and logging, closing and deleting all go back
 * through its change function. The filter narrows only the list; the figures and the export use
 * all trades. Whether the form is open is kept here, as both the button above it and the empty
 * list can open it.
 */
import { BookOpenText, Download, Plus } from "lucide-react";
import { useMemo, useState } from "react";
import { downloadGeneratedFile } from "~/core/download-generated-file";
import { TextLink } from "~/site/content/text-blocks";
import { ToolHeader } from "~/tools/calculator/tool-header";
import { Button } from "~/ui/button";
import { ChoiceBar } from "~/ui/choice-bar";
import { dateText } from "~/ui/format/dates";
import { useLostFocus } from "~/ui/use-lost-focus";
import { journalCsv } from "./journal-csv";
import { JournalFigures } from "./journal-figures";
import { journalStats, type PublicJournalTrade } from "./journal-trade";
import { PremiumAnalytics } from "./premium-analytics";
import { TradeForm } from "./trade-form";
import { TradeList } from "./trade-list";
import { usePublicJournal } from "./use-public-journal";

/**
 * "open" and "closed" must equal the statuses of a trade, since the list compares them directly.
 * The const assertion keeps the exact texts, from which Filter is derived.
 */
const filters = [
  ["all", "All"],
  ["open", "Open"],
  ["closed", "Closed"],
] as const;

type Filter = (typeof filters)[number][0];

const exportPublicJournalCsv = (trades: PublicJournalTrade[]) =>
  downloadGeneratedFile(journalCsv(trades), `trade-journal-${dateText(new Date(), "yyyy-MM-dd")}.csv`, "text/csv");

export function TradeJournalTool() {
  // `at` is undefined until the stored trades have been read.
  const { trades, at, change } = usePublicJournal();
  const [isLogging, setLogging] = useState(false);
  const [filter, setFilter] = useState<Filter>("all");
  // The condition holds only when the form goes from open to closed, whether by logging or by
  // cancelling. The ref belongs to the New Trade button, which outlasts the form.
  const newTrade = useLostFocus<HTMLButtonElement, boolean>(isLogging, (wasLogging) => wasLogging && !isLogging);
  // The 0 merely gives journalStats a number while the time isn't known.
  const stats = useMemo(() => journalStats(trades, at ?? 0), [trades, at]);

  const log = (trade: PublicJournalTrade) => {
    // Builds on the list passed in, not on `trades`: another open page may have added to it, and a
    // change that couldn't be stored is run again later. The newest trade comes first.
    change((stored) => [trade, ...stored]);
    setLogging(false);
  };
  return (
    <>
      <ToolHeader icon={BookOpenText} title="Trade Journal" line="Log trades, track P&L, identify patterns" />
      <JournalFigures {...stats} />
      <div className="flex flex-wrap items-center gap-2">
        <ChoiceBar name="Shown trades" value={filter} options={filters} onChange={setFilter} />
        <div className="ml-auto flex gap-2 max-sm:w-full max-sm:*:flex-1">
          {trades.length > 0 && (
            <Button variant="outline" size="xl" onClick={() => exportPublicJournalCsv(trades)}>
              <Download aria-hidden />
              Export CSV
            </Button>
          )}
          <Button ref={newTrade} size="xl" onClick={() => setLogging(true)}>
            <Plus aria-hidden />
            New Trade
          </Button>
        </div>
      </div>
      {isLogging && <TradeForm onLog={log} onCancel={() => setLogging(false)} />}
      <TradeList
        trades={trades.filter(({ status }) => filter === "all" || status === filter)}
        // The stored trades can be read only once the page runs in the browser.
        isKnown={at !== undefined}
        change={change}
        onLogFirst={() => setLogging(true)}
      />
      <PremiumAnalytics />
      <p className="text-center text-sm leading-relaxed text-pretty text-muted-foreground">
        Your trades are stored locally in your browser. They never leave your device.
        <br />
        <TextLink to="/get-started">Create a free account</TextLink> to sync across devices and unlock signal-linked
        trades. Syncing comes soon.
      </p>
    </>
  );
}
