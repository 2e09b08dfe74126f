/*
 * Draws one trade of the journal as a folding card: the head shows direction, asset, outcome and
 * result, and the body shows prices, notes and the buttons to close or delete. The card holds no
 * state and changes no trade itself. What is expanded, being closed or typed comes in through the
 * props, and each press goes back out through a callback. The result is worked out from the trade
 * at each rendering, so it can't drift from the stored prices.
 */
import { ArrowDownRight, ArrowUpRight, Trash2 } from "lucide-react";
import { plainFigure } from "~/tools/calculator/figures";
import { gainColor } from "~/tools/gain-color";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { FoldingCard } from "~/ui/folding-panel";
import { dateText } from "~/ui/format/dates";
import { shortPrice } from "~/ui/format/prices";
import { CloseTradeForm } from "./close-trade-form";
import { type PublicJournalTrade, tradePnl, tradeRiskReward } from "./journal-trade";

interface PublicJournalTradeCardProps {
  trade: PublicJournalTrade;
  isExpanded: boolean;
  /** Whether the card asks for the exit price. */
  isClosing: boolean;
  /**
   * The exit price as typed, not yet read as a number. The parent holds it, so it outlasts a new
   * rendering of the card.
   */
  exitText: string;
  onToggle: () => void;
  onExitText: (text: string) => void;
  /** Called when the user begins to close the trade or cancels that. */
  onClosing: (isClosing: boolean) => void;
  /**
   * Asks the parent to close the trade at the typed price. TradeList ignores the call while the
   * text is empty or no number, and the form then stays.
   */
  onClose: () => void;
  /**
   * Takes effect at the press: the card asks for no confirmation.
   */
  onDelete: () => void;
}

/**
 * The status is checked first, so an open trade is OPEN whatever its result. A closed trade can
 * lack an exit price, since the stored journal accepts that, and null must be ruled out before the
 * comparison with 0. A result of exactly 0 is neither win nor loss: 0.005 gives WIN, -20 gives
 * LOSS and 0 gives CLOSED.
 */
function outcomeOf(trade: PublicJournalTrade, pnl: number | null): [string, BadgeVariant] {
  if (trade.status === "open") return ["OPEN", "warning"];
  if (pnl === null || pnl === 0) return ["CLOSED", "muted"];
  return pnl > 0 ? ["WIN", "success"] : ["LOSS", "high"];
}

/** A trade. The card shows its outcome, and the rest when it is pressed. */
export function PublicJournalTradeCard(props: PublicJournalTradeCardProps) {
  const { trade, isExpanded, isClosing, onToggle, onClosing, onDelete } = props;
  const isOpen = trade.status === "open";
  return (
    <FoldingCard
      isOpen={isExpanded}
      onToggle={onToggle}
      className={isOpen ? "border-primary/60" : undefined}
      head={<Head trade={trade} />}
    >
      <dl className="grid grid-cols-2 gap-3 sm:grid-cols-4">
        {figuresOf(trade).map(([name, value, colour]) => (
          <div key={name}>
            <dt className="text-xs text-muted-foreground">{name}</dt>
            <dd className={cn("figure text-sm font-semibold wrap-anywhere text-foreground", value !== null && colour)}>
              {value === null ? "—" : shortPrice(value)}
            </dd>
          </div>
        ))}
      </dl>
      {trade.notes && (
        <p className="mt-3 rounded-sm bg-muted p-3 text-sm wrap-anywhere whitespace-pre-wrap text-foreground">
          {trade.notes}
        </p>
      )}
      <div className="mt-3 flex flex-wrap items-center gap-2">
        {isOpen &&
          (isClosing ? (
            <CloseTradeForm
              text={props.exitText}
              onText={props.onExitText}
              onClose={props.onClose}
              onCancel={() => onClosing(false)}
            />
          ) : (
            <Button variant="outline" onClick={() => onClosing(true)} className="max-sm:h-10">
              Close Trade
            </Button>
          ))}
        <Button variant="ghost" onClick={onDelete} className="ml-auto text-sell hover:text-sell max-sm:h-10">
          <Trash2 aria-hidden />
          Delete
        </Button>
      </div>
    </FoldingCard>
  );
}

/**
 * Each entry is a name, a value and an optional colour class. The names serve as React keys, so
 * they must differ. The card applies the colour only to a value that is there, which leaves the
 * dash for a missing stop or target uncoloured.
 */
const figuresOf = (trade: PublicJournalTrade): [string, number | null, string?][] => [
  ["Entry", trade.entryPrice],
  ["Exit", trade.exitPrice],
  ["Stop Loss", trade.stopLoss, "text-sell"],
  ["Take Profit", trade.takeProfit, "text-buy"],
];

function Head({ trade }: { trade: PublicJournalTrade }) {
  // Null means that there is no result to show, and the amount is then left out. A result of 0 is
  // shown, with a plus sign.
  const pnl = tradePnl(trade);
  const ratio = tradeRiskReward(trade);
  const [outcome, variant] = outcomeOf(trade, pnl);
  const isBuy = trade.direction === "buy";
  // The capital letter matters: JSX takes a lower-case name for an HTML tag, not for a component
  // in a variable.
  const Arrow = isBuy ? ArrowUpRight : ArrowDownRight;
  return (
    <>
      <span
        className={cn(
          "flex size-9 shrink-0 items-center justify-center rounded-sm",
          isBuy ? "bg-buy/12 text-buy" : "bg-sell/12 text-sell",
        )}
      >
        <Arrow role="img" aria-label={isBuy ? "Buy" : "Sell"} className="size-4.5" />
      </span>
      <span className="min-w-0 flex-1">
        <span className="flex flex-wrap items-center gap-x-2 gap-y-1">
          <span className="text-sm font-bold wrap-anywhere text-foreground">{trade.asset}</span>
          <Badge variant={variant}>{outcome}</Badge>
          {trade.session && <Badge variant="outline">{trade.session}</Badge>}
        </span>
        <span className="mt-0.5 block text-xs text-muted-foreground">{dateText(trade.createdAt, "MMM d, HH:mm")}</span>
      </span>
      <span className="figure shrink-0 text-right">
        {pnl !== null && (
          <span className={cn("block text-sm font-bold", gainColor(pnl))}>
            {pnl >= 0 && "+"}
            {plainFigure(pnl, 2)}
          </span>
        )}
        {ratio !== null && <span className="block text-xs text-muted-foreground">1:{shortPrice(ratio)}</span>}
      </span>
    </>
  );
}
