/*
 * Draws one provider as a card that works as a single link, with a footer that depends on the
 * subscription. A running subscription shows its expiry and can be cancelled; a cancelled one with
 * an end date shows that date; without a subscription the footer offers to unfollow. The busy
 * flags and actions come from the parent and are handed through to the confirm buttons, which hold
 * whether their question is open.
 */
import { ArrowRight, Clock } from "lucide-react";
import { Link } from "react-router";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { counted } from "~/ui/format/counts";
import { dateText, fullDay } from "~/ui/format/dates";
import { plainPercent } from "~/ui/format/percent";
import { Portrait } from "~/ui/portrait";
import { VerifiedMark } from "~/ui/verified-mark";
import { ConfirmButton } from "./confirm-button";
import type { MyProviderEntry } from "./my-providers";
import type { SubscriptionExpiryInfo } from "./subscription-expiry";

interface MyProviderCardProps {
  entry: MyProviderEntry;
  /**
   * Counts only for an entry with a subscription; the other footer never reads it.
   */
  expiry: SubscriptionExpiryInfo;
  /**
   * Concerns this card's entry alone, so the parent has to compare ids before it sets this or the
   * next flag.
   */
  isCancelling: boolean;
  isUnfollowing: boolean;
  /**
   * Runs once the user has confirmed. The question stays open until `done` is called, so the
   * parent can leave it standing when the action fails.
   */
  onCancel: (done: () => void) => void;
  onUnfollow: (done: () => void) => void;
}

/**
 * The flags and callbacks stay together in `actions`, since both footers need some of them.
 */
export function MyProviderCard({ entry, expiry, ...actions }: MyProviderCardProps) {
  const { id, name, subscription, specializations } = entry;
  // At most three are shown. A provider without any, null included, gets no list at all. The names
  // serve as React keys, so they should differ.
  const fields = specializations?.slice(0, 3) ?? [];
  return (
    <Card
      className={cn(
        "relative flex h-full flex-col gap-3 p-3 transition-colors hover:border-primary/40",
        subscription &&
          "pl-4 before:absolute before:inset-y-0 before:left-0 before:w-0.75 before:rounded-l-lg before:bg-primary",
      )}
    >
      <div className="flex items-center gap-3">
        <div className="relative">
          <Portrait name={name} picture={entry.avatar_url} className="size-11" />
          {entry.is_verified && (
            <VerifiedMark className="absolute -right-0.5 -bottom-0.5 size-4 rounded-full bg-card" />
          )}
        </div>
        <div className="min-w-0 flex-1">
          <div className="flex items-center gap-2">
            <h2 className="min-w-0 truncate text-sm font-semibold text-foreground">
              {/* Covers the whole card; the card's other buttons lie above it. */}
              <Link
                to={`/provider/${id}`}
                className="outline-hidden after:absolute after:inset-0 after:rounded-lg after:ring-ring focus-visible:after:ring-2"
              >
                {name}
              </Link>
            </h2>
            {subscription && <Badge variant="premium">{subscription.tier?.toUpperCase() || "Pro"}</Badge>}
          </div>
          <p className="mt-0.5 text-xs text-muted-foreground">
            <span className="figure font-semibold text-foreground">{plainPercent(entry.win_rate ?? 0, 1)}</span> •{" "}
            {counted(entry.total_signals ?? 0, "signal")}
          </p>
        </div>
      </div>
      {fields.length > 0 && (
        <ul className="flex flex-wrap gap-1">
          {fields.map((field) => (
            <li key={field} className="flex">
              <Badge variant="secondary">{field}</Badge>
            </li>
          ))}
        </ul>
      )}
      <div className="mt-auto flex min-h-8 items-center gap-1 border-t pt-2">
        {subscription ? (
          <Subscribed entry={entry} expiry={expiry} {...actions} />
        ) : (
          <>
            <span className="mr-auto flex items-center gap-1 text-xs font-medium text-muted-foreground">
              View Profile
              <ArrowRight className="size-3" aria-hidden />
            </span>
            <Unfollow entry={entry} {...actions} />
          </>
        )}
      </div>
    </Card>
  );
}

/**
 * Used in two footers: without a subscription, and with a cancelled one if the provider is
 * followed as well.
 */
const Unfollow = ({ entry, isUnfollowing, onUnfollow }: Omit<MyProviderCardProps, "expiry">) => (
  <ConfirmButton
    title={`Unfollow ${entry.name}?`}
    text="You'll stop seeing their signals in your feed. You can follow them again anytime from the marketplace."
    keep="Keep Following"
    confirm="Confirm Unfollow"
    busy="Unfollowing..."
    isBusy={isUnfollowing}
    onConfirm={onUnfollow}
  >
    Unfollow
  </ConfirmButton>
);

/**
 * The keys are the colors that an expiry can have, so a new color there needs a class here. The
 * class names are written out whole because Tailwind finds them by scanning the source.
 */
const colors = { buy: "text-buy", sell: "text-sell", warning: "text-warning", muted: "text-muted-foreground" };

/**
 * Rendered only for an entry that has a subscription. `expiry` is split off because the rest is
 * just what the unfollow button takes.
 */
function Subscribed({ expiry, ...props }: MyProviderCardProps) {
  const { entry, isCancelling, onCancel } = props;
  const end = entry.subscription?.expires_at;
  // Nothing is left to cancel here, so the end date replaces the expiry label, the urgent badge
  // and the renew button, even on the last day. Unfollowing is offered only to a follower, as one
  // can subscribe without following.
  if (end && entry.subscription?.status === "cancelled") {
    return (
      <>
        <span className="mr-auto flex items-center gap-1.5 text-xs font-medium text-muted-foreground">
          <Clock className="size-3 shrink-0" aria-hidden />
          Cancelled, runs until {fullDay(end)}
        </span>
        {entry.isFollowed && <Unfollow {...props} />}
      </>
    );
  }
  // An end on 20 January 2026 gives "until January 20, 2026" in the question; a subscription
  // without an end gets the general wording.
  const accessEnd = end ? dateText(end, "MMMM d, yyyy") : "the end of your billing period";
  return (
    <>
      <span className={cn("mr-auto flex items-center gap-1.5 text-xs font-medium", colors[expiry.color])}>
        <Clock className="size-3" aria-hidden />
        {expiry.label}
        {expiry.urgent && (
          // The animation lifts the badge above the card's link. Presses have to go through it.
          <Badge variant="sell" className="pointer-events-none animate-pulse">
            URGENT
          </Badge>
        )}
      </span>
      {expiry.urgent && (
        <Button asChild variant="outline" size="sm" className="relative">
          <Link to={`/provider/${entry.id}`}>Renew</Link>
        </Button>
      )}
      <ConfirmButton
        title={`Cancel subscription to ${entry.name}?`}
        text={`You'll keep access until ${accessEnd}. After that, premium signals will be locked.`}
        keep="Keep Subscription"
        confirm="Confirm Cancel"
        busy="Canceling..."
        isBusy={isCancelling}
        onConfirm={onCancel}
      >
        Cancel
      </ConfirmButton>
    </>
  );
}
