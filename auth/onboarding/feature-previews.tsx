/*
 * Supplies the sample pictures that stand beside the texts of the feature tour. Each exported
 * preview returns a fragment of rows without a wrapper, so the parent decides on their direction
 * and gap. The framed rows share `Tile`, which `Order` fills with a pending order and `Line` with
 * a mark and two lines of text. Texts and numbers are written out here and don't pass through
 * translation.
 */
import { ArrowRight, Clock, type LucideIcon, Megaphone, MessageCircle } from "lucide-react";
import type { ReactNode } from "react";
import { cn } from "~/ui/cn";

/** Fixed pictures made of text: nothing in them is live. */
function Tile({ className, children }: { className?: string; children: ReactNode }) {
  return (
    <div className={cn("flex items-center gap-2.5 rounded-md border bg-card px-3 py-2 text-xs", className)}>
      {children}
    </div>
  );
}

interface OrderProps {
  order: string;
  /**
   * Picks only the colour of `order`. The word BUY or SELL is part of that text, so the two have
   * to be kept in step by hand.
   */
  side: "buy" | "sell";
  asset: string;
  /**
   * Finished text, like `distance`: "@ 1.0850" and "172 pips below" are printed with an arrow
   * between them, and nothing is calculated from either.
   */
  price: string;
  distance: string;
  className?: string;
}

function Order({ order, side, asset, price, distance, className }: OrderProps) {
  return (
    <Tile className={cn("flex-col items-start gap-1", className)}>
      <span className="flex items-center gap-2">
        <span className={cn("font-mono text-10 font-semibold", side === "buy" ? "text-buy" : "text-sell")}>
          {order}
        </span>
        <span className="font-semibold text-foreground">{asset}</span>
      </span>
      <span className="flex items-center gap-1.5 figure text-xs text-muted-foreground">
        {price}
        <ArrowRight aria-hidden className="size-3" />
        {distance}
      </span>
    </Tile>
  );
}

/**
 * The second order is dashed and slightly faded through `className`, which `Order` hands on to its
 * `Tile`.
 */
export function AwaitingEntryPreview() {
  return (
    <>
      <Order order="SELL LIMIT" side="sell" asset="EUR/USD" price="@ 1.0850" distance="172 pips below" />
      <Order
        order="BUY STOP"
        side="buy"
        asset="XAU/USD"
        price="@ 2380"
        distance="0.2% above"
        className="border-dashed bg-transparent opacity-85"
      />
    </>
  );
}

/**
 * `mark` is a finished node because the callers pass different things, a coloured dot or an icon.
 * `min-w-0` lets the text column shrink and wrap instead of pushing the row wider than its frame.
 */
function Line({ mark, title, text }: { mark: ReactNode; title: string; text: string }) {
  return (
    <Tile>
      {mark}
      <span className="min-w-0">
        <span className="block font-semibold text-foreground">{title}</span>
        <span className="block text-xs text-muted-foreground">{text}</span>
      </span>
    </Tile>
  );
}

/**
 * Needs a whole class name, such as `bg-buy`. Tailwind scans the source for full names, so one
 * pieced together at run time would get no style.
 */
const dot = (colour: string) => <span aria-hidden className={cn("size-2 shrink-0 rounded-full", colour)} />;

export function AlertsPreview() {
  return (
    <>
      <Line mark={dot("bg-primary")} title="Near entry · EUR/USD" text="Price 18 pips from trigger" />
      <Line mark={dot("bg-buy")} title="TP hit · XAU/USD" text="+2.1% · closed" />
    </>
  );
}

/**
 * The parameter has to start with a capital, since JSX takes a lower-case tag for an HTML element.
 */
const sign = (Icon: LucideIcon) => <Icon aria-hidden className="size-4 shrink-0 text-primary" />;

export function CommunityPreview() {
  return (
    <>
      <Line mark={sign(Megaphone)} title="Provider Channel" text="1,248 subscribers" />
      <Line mark={sign(MessageCircle)} title="Direct Messages" text="Visible only to the two of you" />
    </>
  );
}

/**
 * Uses `Tile` directly, since neither `Order` nor `Line` has a slot at the right edge;
 * `justify-between` pushes the status there.
 */
export function AutoCopyPreview() {
  return (
    <>
      <Tile className="justify-between font-mono">
        <span className="text-foreground">BUY · 0.10 lot</span>
        <span className="text-10 font-semibold text-buy">EXECUTED</span>
      </Tile>
      <p className="flex items-center gap-1.5 px-1 figure text-xs text-muted-foreground">
        <Clock aria-hidden className="size-3" />
        412 ms <span>· MT5</span>
      </p>
      <Tile className="border-dashed bg-transparent text-xs text-muted-foreground">
        Per-signal position sizing from your risk preference
      </Tile>
    </>
  );
}
