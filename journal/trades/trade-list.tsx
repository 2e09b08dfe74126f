/*
 * Lists the closed trades under tabs for all, wins and losses, and saves the reflections written
 * on the cards. The chosen tab is kept twice: the immediate value drives the tabs, and a deferred
 * copy drives the filtering and the rows. Each card reports a save upwards, and the one mutation
 * held here carries it out.
 */
import { TrendingDown, TrendingUp } from "lucide-react";
import { useCallback, useDeferredValue, useMemo, useState } from "react";
import { counted, grouped } from "~/ui/format/counts";
import { LongList } from "~/ui/long-list";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { type JournalOutcomeFilter, withOutcome } from "../outcome";
import type { TradeJournalEntry } from "../trade-journal";
import type { JournalSummary } from "../trade-statistics";
import { JournalEmptyState } from "./journal-empty-state";
import { useReflectionUpdate } from "./reflection";
import { TradeCard } from "./trade-card";

interface TradeListProps {
  closed: TradeJournalEntry[];
  /**
   * Supplies the counts on the tabs, while the rows come from the closed trades. Both must
   * describe the same trades, or a tab would announce a different number than it lists.
   */
  summary: JournalSummary;
}

/** The closed trades, all of them or by how they ended. */
export function TradeList({ closed, summary }: TradeListProps) {
  const [outcome, setOutcome] = useState<JournalOutcomeFilter>("all");
  // The list follows a moment later, so that the pressed tab answers at once even with thousands of trades.
  const shown = useDeferredValue(outcome);
  // Right after a press the deferred value is still the old one, so this returns the same array
  // and that render stays cheap. The filter runs in the later render, and the list gets the
  // deferred value as its choice, so rows and choice change together.
  const trades = useMemo(() => withOutcome(closed, shown), [closed, shown]);
  const { mutate } = useReflectionUpdate();
  // Kept stable so that the list isn't handed a new drawing function on every render. The card's
  // onSaved is passed as onSuccess, so a failed save leaves it uncalled.
  const drawTrade = useCallback(
    (trade: TradeJournalEntry) => (
      <TradeCard
        trade={trade}
        onUpdateReflection={(id, reflection, onSaved) => mutate({ id, reflection }, { onSuccess: onSaved })}
      />
    ),
    [mutate],
  );

  // An empty result here means that the filter matched nothing: with five wins and no loss, the
  // losses tab shows the empty state, which is therefore told that trades exist.
  return (
    <Tabs value={outcome} onValueChange={(chosen) => setOutcome(chosen as JournalOutcomeFilter)}>
      <TabsList aria-label="Filter trades by outcome">
        <TabsTrigger value="all">All {grouped(summary.total)}</TabsTrigger>
        <TabsTrigger value="win">
          <TrendingUp aria-hidden className="size-3 text-buy" />
          Wins {grouped(summary.wins)}
        </TabsTrigger>
        <TabsTrigger value="loss">
          <TrendingDown aria-hidden className="size-3 text-sell" />
          Losses {grouped(summary.losses)}
        </TabsTrigger>
      </TabsList>
      <TabsContent value={outcome} className="mt-3">
        {trades.length === 0 ? (
          <JournalEmptyState hasAnyTrades />
        ) : (
          <>
            <LongList
              rows={trades}
              choice={shown}
              rowHeight={120}
              aria-label={counted(trades.length, "closed trade")}
              className="flex flex-col gap-2"
            >
              {drawTrade}
            </LongList>
            <p className="mt-3 text-center text-xs text-muted-foreground">
              Showing {grouped(trades.length)} of {counted(closed.length, "closed trade")}
            </p>
          </>
        )}
      </TabsContent>
    </Tabs>
  );
}
