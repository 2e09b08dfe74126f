/*
 * Lists the trades as cards and lets the user expand, close or delete them. It keeps which card is
 * expanded, which is being closed and the typed exit price, while the trades belong to the parent.
 * Closing and deleting are passed to `change` as functions on the stored list.
 */
import { BookOpenText } from "lucide-react";
import { useState } from "react";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { typedNumber } from "~/ui/form/typed-number";
import { useListFocus } from "~/ui/use-list-focus";
import type { PublicJournalTrade } from "./journal-trade";
import { PublicJournalTradeCard } from "./public-journal-trade-card";
import type { JournalChange } from "./stored-journal";

interface TradeListProps {
  /**
   * Can be a filtered part of the journal.
   */
  trades: PublicJournalTrade[];
  /**
   * While false, the empty state is invisible but keeps its space, so "No trades yet" doesn't
   * flash up before the trades are read.
   */
  isKnown: boolean;
  change: (step: JournalChange) => void;
  onLogFirst: () => void;
}

export function TradeList({ trades, isKnown, change, onLogFirst }: TradeListProps) {
  // One id rather than a flag for each card, so expanding a card folds the previous one.
  const [expanded, setExpanded] = useState<string | null>(null);
  const [closing, setClosing] = useState<string | null>(null);
  const [exitText, setExitText] = useState("");
  const list = useListFocus<HTMLElement>(trades.length);

  // All cards share one exit text, so it is emptied here; otherwise a price typed for one trade
  // would appear in the next.
  const startClosing = (id: string | null) => {
    setClosing(id);
    setExitText("");
  };
  const close = (id: string) => {
    const exitPrice = typedNumber(exitText);
    // Null is an empty field and NaN an unreadable one. Either leaves the trade open and the form
    // as it is.
    if (exitPrice === null || Number.isNaN(exitPrice)) return;
    const closed = { exitPrice, status: "closed", closedAt: new Date().toISOString() } as const;
    // Maps the stored list, not `trades`: writing back a filtered list would delete the hidden
    // trades. If the id is gone by then, nothing changes.
    change((stored) => stored.map((trade) => (trade.id === id ? { ...trade, ...closed } : trade)));
    startClosing(null);
  };
  return (
    <section ref={list} tabIndex={-1} aria-label="Trades" className="flex flex-col gap-2 outline-hidden">
      {trades.map((trade) => (
        <PublicJournalTradeCard
          key={trade.id}
          trade={trade}
          isExpanded={trade.id === expanded}
          isClosing={trade.id === closing}
          exitText={exitText}
          onToggle={() => setExpanded(trade.id === expanded ? null : trade.id)}
          onExitText={setExitText}
          onClosing={(isClosing) => startClosing(isClosing ? trade.id : null)}
          onClose={() => close(trade.id)}
          onDelete={() => change((stored) => stored.filter(({ id }) => id !== trade.id))}
        />
      ))}
      {trades.length === 0 && (
        <EmptyState
          icon={BookOpenText}
          title="No trades yet"
          text="Start logging your trades to track performance and identify patterns."
          action={<Button onClick={onLogFirst}>Log Your First Trade</Button>}
          className={isKnown ? undefined : "invisible"}
        />
      )}
    </section>
  );
}
