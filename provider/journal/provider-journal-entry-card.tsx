/*
 * Draws one journal entry as a card that opens and closes. The outer component holds the state,
 * whether the card is open, and passes it both to the pressable summary and to the unfolding
 * details, so the two cannot disagree. The props go on to the details untouched. Colours follow
 * two separate facts: the strip on the left edge shows how the trade ended, while the arrow and
 * the LONG or SHORT badge show its direction.
 */
import { ArrowRight, ChevronDown, Eye, EyeOff, Signal as SignalIcon, TrendingDown, TrendingUp } from "lucide-react";
import { useState } from "react";
import { outcomeColor, outcomeOf } from "~/journal/outcome";
import { OutcomeBadge } from "~/journal/outcome-badge";
import { computeRMultiple } from "~/journal/r-multiple";
import type { TradeJournalEntry } from "~/journal/trade-journal";
import { profitColor } from "~/signals/signal-colors";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { timeAgo } from "~/ui/format/dates";
import { signedAmount } from "~/ui/format/money";
import { Unfolding } from "~/ui/unfolding";
import { EntryDetails, type EntryDetailsProps } from "./entry-details";
import { priceInDollars } from "./entry-look";

/** One journaled signal. Pressed, it shows its levels and what its provider has to say about it. */
export function ProviderJournalEntryCard(props: EntryDetailsProps) {
  // Local to each card, so several entries can be open at once, and a card that is unmounted
  // starts folded again.
  const [isOpen, setOpen] = useState(false);
  // Decides the colour of the strip: "win" takes the buy colour, "loss" the sell colour, and
  // whatever else comes back stays grey.
  const outcome = outcomeOf(props.entry);
  return (
    <Card className="relative overflow-hidden">
      <span
        aria-hidden
        className={cn(
          "absolute inset-y-0 left-0 w-0.75",
          outcome === "win" ? "bg-buy" : outcome === "loss" ? "bg-sell" : "bg-muted-foreground/40",
        )}
      />
      <Face entry={props.entry} isOpen={isOpen} onPress={() => setOpen(!isOpen)} />
      <Unfolding isOpen={isOpen}>
        <EntryDetails {...props} />
      </Unfolding>
    </Card>
  );
}

interface FaceProps {
  entry: TradeJournalEntry;
  isOpen: boolean;
  onPress: () => void;
}

/**
 * The whole summary is one button, so its layout is built from spans: HTML allows only phrasing
 * content inside a button, and a div there would be invalid.
 */
function Face({ entry, isOpen, onPress }: FaceProps) {
  // Whatever is not "long" is drawn as a short, with the falling arrow and the sell colour.
  const isLong = entry.direction === "long";
  const Trend = isLong ? TrendingUp : TrendingDown;
  // Null hides the figure, but a multiple of 0 still shows, hence the comparison with null below
  // instead of a truth test. The result badge has its own condition: pnl must be null and a result
  // set, so an entry with a pnl of 0 gets no badge.
  const multiple = computeRMultiple(entry);
  return (
    <button
      type="button"
      aria-expanded={isOpen}
      onClick={onPress}
      className="flex w-full flex-col gap-2 rounded-lg py-3 pr-3 pl-4 text-left outline-hidden transition-colors hover:bg-muted/40 focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-inset"
    >
      <span className="flex w-full flex-wrap items-center gap-2">
        <span
          aria-hidden
          className={cn(
            "flex size-7 shrink-0 items-center justify-center rounded-sm",
            isLong ? "bg-buy/12 text-buy" : "bg-sell/12 text-sell",
          )}
        >
          <Trend className="size-4" />
        </span>
        <span className="min-w-0 truncate font-mono text-sm font-bold text-foreground">{entry.asset}</span>
        <Badge variant={isLong ? "buy" : "sell"}>{isLong ? "LONG" : "SHORT"}</Badge>
        <Badge variant="outline" className="text-muted-foreground max-sm:hidden">
          <SignalIcon aria-hidden className="size-3" />
          Signal
        </Badge>
        <span className="ml-auto flex shrink-0 items-center gap-2">
          <Badge variant={entry.is_public ? "success" : "muted"}>
            {entry.is_public ? <Eye aria-hidden className="size-3" /> : <EyeOff aria-hidden className="size-3" />}
            {entry.is_public ? "Public" : "Private"}
          </Badge>
          {multiple !== null && (
            <span className={cn("figure text-sm font-bold", profitColor(multiple))}>{signedAmount(multiple, 1)}R</span>
          )}
          {entry.pnl === null && entry.result && <OutcomeBadge result={entry.result} />}
          <ChevronDown
            aria-hidden
            className={cn("size-4 text-muted-foreground transition-transform", isOpen && "rotate-180")}
          />
        </span>
      </span>
      <span className="flex w-full items-center justify-between gap-3 text-xs text-muted-foreground">
        <span className="figure flex items-center gap-1.5">
          {priceInDollars(entry.entry_price)}
          <ArrowRight aria-label="to" role="img" className="size-3" />
          <span className={outcomeColor(entry)}>{priceInDollars(entry.exit_price)}</span>
        </span>
        <span className="text-xs">{timeAgo(entry.exit_date ?? entry.entry_date)}</span>
      </span>
    </button>
  );
}
