/*
 * Draws one closed trade as a card: direction and badges, result, price levels, dates, and either
 * the saved lessons or an editor for them. The trade itself comes in as a prop and is not changed
 * here. What the user types goes through the reflection draft, which the card holds and the editor
 * only displays. Saving hands the draft to the parent together with a callback that settles it,
 * and the card then folds the editor away.
 */
import { ArrowDownRight, ArrowUpRight, Calendar, Pencil } from "lucide-react";
import { type ReactNode, useId, useRef, useState } from "react";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { asWords } from "~/ui/format/capitalized";
import { fullDay } from "~/ui/format/dates";
import { signedPercent } from "~/ui/format/percent";
import { priceText, shortPrice } from "~/ui/format/prices";
import { outcomeColor } from "../outcome";
import { OutcomeBadge } from "../outcome-badge";
import type { TradeJournalEntry } from "../trade-journal";
import { resultText, resultUnit } from "../trade-result";
import type { Reflection } from "./reflection";
import { useReflectionDraft } from "./reflection-draft";
import { ReflectionEditor } from "./reflection-editor";

interface TradeCardProps {
  trade: TradeJournalEntry;
  /**
   * The caller has to run onSaved once the reflection is stored, and must not run it when saving
   * fails, since the card passes the function that settles its draft.
   */
  onUpdateReflection: (tradeId: string, reflection: Reflection, onSaved: () => void) => void;
}

/**
 * Levels above 1000 are formatted with 2 as the second argument, all others with 5. So 64250.5
 * goes with 2, 1.08425 with 5, and exactly 1000 still with 5.
 */
const price = (level: number): string => priceText(level, level > 1000 ? 2 : 5);

/** A closed trade, and what its owner has to say about it. */
export function TradeCard({ trade, onUpdateReflection }: TradeCardProps) {
  const { asset, direction, status, execution_status, exit_date, strategy, lessons_learned } = trade;
  // Many cards stand on one page, so each needs an id of its own for its editor. The button refers
  // to it only while editing, because the element doesn't exist otherwise.
  const editorId = useId();
  const [isEditing, setEditing] = useState(false);
  const editButton = useRef<HTMLButtonElement>(null);
  // Cancel and save both end here. The pressed button disappears along with the editor, which
  // would drop the keyboard focus, so it returns to the pencil button. Without preventScroll the
  // browser could move the page to bring that button into view. The pencil's own click needs none
  // of this, as it toggles the state directly.
  const close = () => {
    setEditing(false);
    editButton.current?.focus({ preventScroll: true });
  };
  // Any direction other than exactly "long" gets the arrow and the colours of a short trade, while
  // the badge still prints the direction as it came.
  const isLong = direction === "long";
  const Arrow = isLong ? ArrowUpRight : ArrowDownRight;
  const { pnl_percentage: percent, position_size: size } = trade;
  const pnlColor = outcomeColor(trade);
  // True when the result is in percent and the position size is other than 1. The caption then
  // names the size, and the unscaled percentage gets its own entry among the levels: for a size of
  // 0.5 and a percentage of 4, the caption mentions 0.5 and the list shows the 4. At size 1 both
  // would be the same number, so the entry is left out. Results in "$" show the percentage as
  // well.
  const isSized = resultUnit(trade) === "%" && size !== 1;
  // The draft is held by the card and not by the editor, because the editor is unmounted whenever
  // it closes. A hook inside the editor would lose its state each time.
  const { texts, change, reflection, settle } = useReflectionDraft(trade);

  return (
    <Card className="relative flex flex-col gap-2 p-3 pl-4">
      <span
        aria-hidden
        className={cn("absolute inset-y-2.5 left-1.5 w-0.75 rounded-full", isLong ? "bg-buy" : "bg-sell")}
      />
      <div className="flex items-start gap-2">
        <div className="flex min-h-7 min-w-0 flex-1 flex-wrap items-center gap-1.5">
          <h2 className="font-mono text-sm font-bold wrap-anywhere text-foreground">{asset}</h2>
          <Badge variant={isLong ? "buy" : "sell"}>
            <Arrow aria-hidden className="size-3" />
            {direction.toUpperCase()}
          </Badge>
          <Badge variant="muted">{status}</Badge>
          {/* Where the profit is known, its figure at the end of the line tells the outcome. */}
          {trade.pnl === null && trade.result && <OutcomeBadge result={trade.result} />}
          {execution_status && execution_status !== "manual" && (
            <span className="rounded-full border px-2 py-0.5 text-10 text-muted-foreground">
              {asWords(execution_status)}
            </span>
          )}
        </div>
        <p className="flex flex-col items-end md:-mb-3">
          <span className={cn("figure text-lg leading-7 font-bold", pnlColor)}>{resultText(trade)}</span>
          <span className="text-10 leading-3 text-muted-foreground">
            {isSized ? `P&L × size ${shortPrice(size)}` : "P&L"}
          </span>
        </p>
        <Button
          ref={editButton}
          variant="ghost"
          size="icon-sm"
          className="max-sm:-m-1 max-sm:size-9"
          title="Edit reflection"
          aria-label="Edit reflection"
          aria-expanded={isEditing}
          aria-controls={isEditing ? editorId : undefined}
          onClick={() => setEditing(!isEditing)}
        >
          <Pencil aria-hidden />
        </Button>
      </div>
      <dl className="flex flex-wrap gap-x-4 gap-y-1 text-xs">
        <Level name="Entry">{price(trade.entry_price)}</Level>
        {trade.exit_price !== null && <Level name="Exit">{price(trade.exit_price)}</Level>}
        {trade.stop_loss !== null && (
          <Level name="SL" className="text-sell">
            {price(trade.stop_loss)}
          </Level>
        )}
        {trade.take_profit !== null && (
          <Level name="TP" className="text-buy">
            {price(trade.take_profit)}
          </Level>
        )}
        {percent !== null && (isSized || resultUnit(trade) === "$") && (
          <Level name="P&L" className={pnlColor}>
            {signedPercent(percent)}
          </Level>
        )}
        {trade.risk_reward_ratio !== null && <Level name="R:R">{trade.risk_reward_ratio.toFixed(2)}</Level>}
      </dl>
      <div className="flex flex-wrap items-center gap-x-2 gap-y-1 text-xs text-muted-foreground">
        <span className="flex items-center gap-1.5">
          <Calendar aria-hidden className="size-3" />
          {fullDay(trade.entry_date)}
          {exit_date && ` - ${fullDay(exit_date)}`}
        </span>
        {strategy && <span className="rounded-full bg-muted px-2 py-0.5 text-10">{strategy}</span>}
      </div>
      {isEditing ? (
        <div id={editorId}>
          <ReflectionEditor
            values={texts}
            onChange={change}
            onCancel={close}
            onSave={() => {
              // The editor closes at once, without waiting for the answer. Whether the draft is
              // settled depends on the parent calling the third argument later.
              onUpdateReflection(trade.id, reflection, settle);
              close();
            }}
          />
        </div>
      ) : (
        lessons_learned && (
          <p className="rounded-sm bg-muted/60 px-3 py-2 text-xs wrap-anywhere whitespace-pre-line text-foreground">
            <span className="font-semibold">Lessons:</span> {lessons_learned}
          </p>
        )
      )}
    </Card>
  );
}

/**
 * One term and its value inside the list of levels. It formats nothing and checks nothing: callers
 * pass finished text and leave the whole entry out when a level is null. The entry price is the
 * exception, as it is drawn without a check.
 */
const Level = ({ name, className, children }: { name: string; className?: string; children: ReactNode }) => (
  <div className="flex gap-1">
    <dt className="text-muted-foreground">{name}:</dt>
    <dd className={cn("figure font-medium text-foreground", className)}>{children}</dd>
  </div>
);
