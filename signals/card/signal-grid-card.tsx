/*
 * Draws a signal as a card, in one layout for wide screens and another for narrow ones. The facts
 * are worked out once from the signal and the subscription, then handed to the header, the prices
 * and the buttons, so these agree on what is locked. Header and prices sit inside one link to the
 * signal's page. The button row comes after that link, and in the wide layout the provider row
 * comes before it.
 */
import type { Ref } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { useIsWideScreen } from "~/core/screen-width";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { formatRelativeTime } from "~/ui/format/dates";
import { Portrait } from "~/ui/portrait";
import { VerifiedMark } from "~/ui/verified-mark";
import { DirectionBadge } from "../direction-badge";
import { DirectionIcon } from "../direction-icon";
import { type SignalCardFacts, signalCardFacts } from "./card-facts";
import type { SignalCardModel } from "./card-model";
import { NarrowCardActions, type SignalCardActions, WideCardActions } from "./signal-card-actions";
import { SignalCardPrices } from "./signal-card-prices";
import { SignalCompactStatusBadge } from "./signal-compact-status-badge";
import { SignalProviderRow } from "./signal-provider-row";
import { SignalStatusBadge } from "./signal-status-badge";

export type SignalGridCardProps = SignalCardActions & {
  /**
   * Its direction, status and result colour the frame, and its id makes the link's address.
   */
  signal: SignalCardModel;
  /** Called when the wide layout is pressed, which also opens the signal. */
  onClick?: () => void;
  /** False locks a premium signal. */
  isProviderSubscribed?: boolean;
  /**
   * Ends up on the outermost element of either layout.
   */
  ref?: Ref<HTMLDivElement>;
};

/**
 * Shared by both headers. The facts must belong to the same signal, since the headers read from
 * both.
 */
type LayoutProps = { signal: SignalCardModel; facts: SignalCardFacts };

// The link holds the signal's facts, and its pressable area covers the whole card. So no button has to stand inside a
// link.
const link =
  "block grow outline-hidden after:absolute after:inset-0 after:rounded-lg focus-visible:after:ring-2 after:ring-ring";

/**
 * Without word on the subscription the reader counts as subscribed, so a caller that may show
 * locked signals has to pass false itself.
 */
export function SignalGridCard({ signal, onClick, isProviderSubscribed = true, ref, ...actions }: SignalGridCardProps) {
  // Comes before everything else because the lock is decided here; the parts below only read the
  // outcome.
  const facts = signalCardFacts(signal, isProviderSubscribed);
  // Chosen in code rather than by CSS, so only one layout is in the document at a time.
  const isWide = useIsWideScreen();
  // Also sets data-closed, which is left off entirely when false: the styles of the portraits
  // react to the attribute being there, whatever its value.
  const isClosed = signal.status === "closed";
  // One callback is enough to bring the row, and the channel button comes with it. Without any
  // callback the card ends after its prices.
  const hasActions = Boolean(actions.onTogglePin || actions.onBookmark || actions.onCopy);
  // The outer element is relative because the link's pressable area is stretched over its nearest
  // positioned ancestor. Placing another positioned element between the two would shrink that
  // area.
  return (
    <div
      ref={ref}
      // A closed signal fades to 60 %, except for its figures, which could no longer be read.
      data-closed={isClosed || undefined}
      className={cn(
        "group/card relative flex h-full flex-col rounded-lg border border-l-2 bg-card text-card-foreground transition-[border-color,box-shadow] sm:hover:border-primary/40 sm:hover:shadow-md",
        signal.direction === "buy" ? "border-l-buy sm:hover:border-l-buy" : "border-l-sell sm:hover:border-l-sell",
        isClosed && "bg-card/60",
        isClosed && signal.result === "win" && "max-sm:bg-linear-to-r max-sm:from-buy/5 max-sm:to-buy/5",
        isClosed && signal.result === "loss" && "max-sm:bg-linear-to-r max-sm:from-sell/5 max-sm:to-sell/5",
        actions.isPinned && "ring-1 ring-primary/50",
      )}
    >
      {isWide ? (
        <>
          {/* Lies above the link, so that pressing the provider opens nothing. */}
          <SignalProviderRow provider={signal.provider} className="relative z-1 cursor-default px-3 pt-2.5" />
          <LocaleLink to={`/signals/${signal.id}`} className={link} onClick={onClick}>
            <WideHeader signal={signal} facts={facts} />
            <div className="px-3 pb-3">
              <SignalCardPrices signal={signal} facts={facts} isWide />
            </div>
          </LocaleLink>
          {hasActions && <WideCardActions signal={signal} canCopy={facts.canCopy} {...actions} />}
        </>
      ) : (
        <>
          <LocaleLink to={`/signals/${signal.id}`} className={link}>
            <NarrowHeader signal={signal} facts={facts} />
            <div className="px-3 pb-2.5">
              <SignalCardPrices signal={signal} facts={facts} isWide={false} />
            </div>
          </LocaleLink>
          {hasActions && <NarrowCardActions signal={signal} {...actions} />}
        </>
      )}
    </div>
  );
}

/**
 * The left margin takes up the free space and pushes the age to the end of the line, so it has to
 * stay the last item in both headers.
 */
const Age = ({ signal }: { signal: SignalCardModel }) => (
  <span className="ml-auto shrink-0 text-xs text-muted-foreground">{formatRelativeTime(signal.createdAt)}</span>
);

/**
 * The provider is part of the link here, so pressing it opens the signal, unlike in the wide
 * layout. The badge takes its words from the compact variant.
 */
function NarrowHeader({ signal, facts }: LayoutProps) {
  const { provider } = signal;
  return (
    <div className="space-y-1.5 px-3 pt-2.5 pb-2">
      <div className="flex items-center gap-1.5 text-xs text-muted-foreground">
        <Portrait
          name={provider.name}
          picture={provider.avatar}
          className="size-5 border-0 group-data-closed/card:[&_img]:opacity-60"
        />
        <span className="max-w-[140px] truncate">{provider.name}</span>
        {provider.verified && <VerifiedMark />}
        <Age signal={signal} />
      </div>
      <div className="flex items-center gap-2">
        <span
          className={cn(
            "flex size-6 shrink-0 items-center justify-center rounded-full",
            signal.direction === "buy" ? "bg-buy/15 text-buy" : "bg-sell/15 text-sell",
          )}
        >
          <DirectionIcon direction={signal.direction} className="size-3.5" />
        </span>
        <span className="truncate text-sm font-bold text-foreground">{signal.asset}</span>
        <DirectionBadge direction={signal.direction} />
        <SignalCompactStatusBadge signal={signal} facts={facts} />
      </div>
    </div>
  );
}

/**
 * Names no provider, as the row above the link already does. The status badge gets the targets
 * from the facts instead of reading them from the signal.
 */
function WideHeader({ signal, facts }: LayoutProps) {
  // Any direction other than "buy" is shown as a sell, in line with the colour of the card's edge.
  const isBuy = signal.direction === "buy";
  return (
    <div className="flex items-center gap-2 px-3 py-2">
      <span className="truncate text-sm font-bold text-foreground">{signal.asset}</span>
      <Badge variant={isBuy ? "buy" : "sell"}>{isBuy ? "Buy" : "Sell"}</Badge>
      <SignalStatusBadge signal={signal} targets={facts.targets} />
      <Age signal={signal} />
    </div>
  );
}
