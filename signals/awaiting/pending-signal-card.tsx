/*
 * Draws one waiting signal as a card: who posted it, which way it trades, the prices it waits for
 * and a link to its details. Everything comes from the one `signal` prop, and nothing here reads
 * data or keeps state. The price box works out the distance to the entry once and hands it on to
 * the line that puts it into words, so both parts of the box agree on whether it is known.
 */
import { ArrowDown, ArrowUp, ChevronRight, Lock, Target } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { timeAgo } from "~/ui/format/dates";
import { priceText } from "~/ui/format/prices";
import { Portrait } from "~/ui/portrait";
import { StateBadge } from "~/ui/state-badge";
import { VerifiedMark } from "~/ui/verified-mark";
import { DirectionIcon } from "../direction-icon";
import { distanceToEntry, type EntryDistance, neededMove } from "../entry-distance";
import { orderTypeLabel } from "../order-type-label";
import { awaitedPrice } from "../signal-levels";
import type { PendingSignalItem } from "./pending-signals";

/**
 * The article has to stay `relative`: the link's `after:absolute after:inset-0` stretches to the
 * nearest positioned ancestor, and without it would cover more than this card. A stop loss or
 * target that is null or 0 is left out altogether, and `Boolean` keeps a 0 from being printed as
 * text.
 */
export function PendingSignalCard({ signal }: { signal: PendingSignalItem }) {
  const orderType = orderTypeLabel(signal.order_type);
  // Any direction other than "buy" ends up as SHORT in the sell colour.
  const isBuy = signal.direction === "buy";
  return (
    <article className="relative flex h-full flex-col gap-2.5 rounded-lg border bg-card p-3 transition-[border-color,box-shadow] hover:border-primary/40 hover:shadow-md">
      <ProviderLine signal={signal} />
      <div className="flex items-center gap-2">
        <Badge variant={isBuy ? "buy" : "sell"}>
          <DirectionIcon direction={signal.direction} />
          {isBuy ? "LONG" : "SHORT"}
        </Badge>
        <span className="truncate text-sm font-bold text-foreground">{signal.asset}</span>
        <span className="shrink-0 text-xs text-muted-foreground">• {orderType}</span>
      </div>
      <PriceBox signal={signal} />
      <div className="flex flex-wrap items-center gap-x-2 gap-y-1 text-xs whitespace-nowrap">
        {Boolean(signal.stop_loss) && <Level name="SL" price={signal.stop_loss} className="text-sell" />}
        {Boolean(signal.take_profit_1) && <Level name="TP" price={signal.take_profit_1} className="text-buy" />}
        {/* The link covers the whole card. */}
        <LocaleLink
          to={`/signals/${signal.id}`}
          aria-label={`Pending ${orderType} on ${signal.asset} — view details`}
          className="ml-auto flex items-center gap-0.5 font-medium text-muted-foreground outline-hidden after:absolute after:inset-0 after:rounded-lg after:ring-ring focus-visible:after:ring-2"
        >
          View details
          <ChevronRight className="size-3" aria-hidden />
        </LocaleLink>
      </div>
    </article>
  );
}

/**
 * An empty provider name falls back to "Provider" just like null, because of `||`. The text column
 * starts from `w-0` and grows into the room left over, so a long name is cut off instead of
 * widening the card.
 */
function ProviderLine({ signal }: { signal: PendingSignalItem }) {
  return (
    <div className="flex items-center gap-2">
      <Portrait name={signal.provider_name || "Provider"} picture={signal.provider_avatar} className="size-7" />
      <div className="w-0 flex-1">
        <div className="flex items-center gap-1">
          <span className="truncate text-xs font-medium text-foreground">{signal.provider_name || "Provider"}</span>
          {signal.provider_verified && <VerifiedMark />}
        </div>
        <div className="truncate text-xs text-muted-foreground">{timeAgo(signal.created_at)}</div>
      </div>
      <StateBadge state="waiting">
        Awaiting<span className="sr-only"> entry trigger</span>
      </StateBadge>
    </div>
  );
}

/**
 * The lower line has four outcomes, tested in this order: a known distance gives the way to go, a
 * missing entry gives the lock, a missing current price gives the waiting note, and otherwise the
 * line stays empty at its kept height. With a stop price the upper figure shows both steps, stop
 * first and entry second.
 */
function PriceBox({ signal }: { signal: PendingSignalItem }) {
  const { asset, entry_price: entry, stop_price: stop, current_price: current } = signal;
  // The whole signal goes along with the entry, so the distance may be measured to another price
  // than the entry, such as the stop that has to be reached first.
  const distance = distanceToEntry(asset, awaitedPrice(entry, signal), current);
  // The current price appears only together with a distance and an order type. An empty order type
  // hides it, though the distance below is still drawn.
  return (
    <div className="flex flex-1 flex-col justify-between gap-1.5 rounded-sm bg-secondary/50 px-2.5 py-2">
      <div className="flex items-end justify-between gap-2">
        <div>
          <div className="text-10 text-muted-foreground">{stop ? "Trigger, then limit" : "Trigger at"}</div>
          <div className="figure text-sm font-bold text-foreground">
            {stop && `${priceText(stop)} → `}
            {entry ? priceText(entry) : "•••••"}
          </div>
        </div>
        {distance && signal.order_type && current && (
          <div className="text-right">
            <div className="text-10 text-muted-foreground">Current price</div>
            <div className="figure text-sm text-foreground">{priceText(current, 5)}</div>
          </div>
        )}
      </div>
      {/* Keeps its height while the prices are being read. */}
      <div className="flex min-h-7 flex-wrap items-center gap-x-1.5 text-xs text-muted-foreground">
        {distance ? (
          <WayToGo distance={distance} hasOrderType={signal.order_type !== ""} />
        ) : !entry ? (
          <>
            <Lock className="size-3 text-primary" aria-hidden />
            Subscribe to unlock
          </>
        ) : (
          current === null && <span className="wait-unseen">Waiting for price feed…</span>
        )}
      </div>
    </div>
  );
}

/**
 * Without an order type the arrow is dropped, while the words and the figure remain.
 */
function WayToGo({ distance, hasOrderType }: { distance: EntryDistance; hasOrderType: boolean }) {
  // Leaves early, so that at the entry neither an arrow nor a remaining distance is shown.
  if (distance.isAtEntry) {
    return (
      <>
        <Target className="size-3.5 shrink-0 text-warning" aria-hidden />
        <span className="w-0 flex-1">Market is at entry — may trigger any moment</span>
      </>
    );
  }
  // The arrow and its colour follow the way the market has to move, not the trade: a sell that
  // waits above the market gets an upward arrow in the buy colour.
  const isUp = hasOrderType && distance.move === "up";
  const isDown = hasOrderType && distance.move === "down";
  // Falls back to the downward arrow when neither flag is set, which doesn't show, since the
  // circle around it is drawn only if one of them is.
  const Arrow = isUp ? ArrowUp : ArrowDown;
  return (
    <>
      {(isUp || isDown) && (
        <span
          className={cn(
            "flex size-4 shrink-0 items-center justify-center rounded-full",
            isUp ? "bg-buy/15 text-buy" : "bg-sell/15 text-sell",
          )}
        >
          <Arrow className="size-2.5" aria-hidden />
        </span>
      )}
      {neededMove(distance)}{" "}
      <strong className="figure ml-auto text-xl leading-7 lg:max-xl:text-lg font-bold text-foreground">
        {distance.label}
      </strong>
    </>
  );
}

/**
 * The price may be null by its type, but the card draws a level only for a price that is set.
 */
const Level = ({ name, price, className }: { name: string; price: number | null; className: string }) => (
  <span className="text-muted-foreground">
    {name} <span className={cn("figure font-semibold", className)}>{priceText(price)}</span>
  </span>
);
