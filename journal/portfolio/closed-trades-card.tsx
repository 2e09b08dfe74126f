/*
 * Lists the trades a user tracked that have closed, each with its result, percentage, provider and
 * closing day. The list card handles loading and emptiness, and a row only has to cope with single
 * values that are absent.
 */
import { CircleCheck, CircleX } from "lucide-react";
import { directionColor } from "~/signals/signal-colors";
import { signalEntry } from "~/signals/signal-levels";
import { cn } from "~/ui/cn";
import { shortDay } from "~/ui/format/dates";
import { signedPercent } from "~/ui/format/percent";
import { priceText } from "~/ui/format/prices";
import { ListCard } from "~/ui/list-card";
import { hasOwnEntry } from "../own-trade";
import { type ClosedCopy, closedCopies } from "./positions";
import { useOfCopies } from "./use-of-copies";

export const ClosedTradesCard = ({ userId }: { userId: string }) => (
  <ListCard
    title="Recent Closed Trades"
    query={useOfCopies(userId, closedCopies(userId))}
    height="max-h-[320px]"
    placeholders={4}
    empty={{ title: "No closed trades yet", text: "Your trade history will appear here" }}
  >
    {(trade) => <ClosedTrade trade={trade} />}
  </ListCard>
);

function ClosedTrade({ trade }: { trade: ClosedCopy }) {
  // Without an entry the whole price range is left out, the exit included. Where the user has an
  // entry of their own, "tracked at" is put before it.
  const entry = signalEntry(trade);
  // Everything but "win" is shown as "Not won", and so is a trade without a result. Icon and
  // percentage take their colour from this and not from the sign: a trade at +0.1% whose result
  // isn't "win" is still red. A percentage of null is written as a dash, so that it doesn't pass
  // for 0%.
  const isWin = trade.result === "win";
  const Icon = isWin ? CircleCheck : CircleX;
  const color = isWin ? "text-buy" : "text-sell";
  return (
    <div className="flex items-center gap-2.5 px-3 py-2.5">
      <Icon role="img" aria-label={isWin ? "Won" : "Not won"} className={cn("size-4 shrink-0", color)} />
      <div className="min-w-0 flex-1">
        <p className="flex items-baseline gap-2">
          <span className="truncate font-mono text-xs font-bold text-foreground">{trade.asset}</span>
          <span className={cn("text-xs font-semibold uppercase", directionColor(trade.direction))}>
            {trade.direction}
          </span>
          <span className={cn("figure ml-auto text-sm font-bold", color)}>
            {trade.pnl_percentage === null ? "—" : signedPercent(trade.pnl_percentage)}
          </span>
        </p>
        <p className="flex items-baseline gap-2 text-xs text-muted-foreground">
          <span className="min-w-12 flex-1 truncate">
            {trade.providers.name || "Unknown"} • {trade.closed_at ? shortDay(trade.closed_at) : "-"}
          </span>
          {/* The levels of a premium signal are hidden from users who no longer subscribe. */}
          {entry && (
            <span className="figure text-right">
              {hasOwnEntry(trade) && "tracked at "}
              {priceText(entry, 2)} → {priceText(trade.exit_price, 2)}
            </span>
          )}
        </p>
      </div>
    </div>
  );
}
