/*
 * Draws one session as a card: whether it is open, its hours, a countdown, a progress bar and what
 * is traded. It keeps no state; each new `now` from the parent makes it work everything out again
 * through the functions of the market clock.
 */
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { PulsingDot } from "~/ui/pulsing-dot";
import { formatCountdown, isOpenAt, secondsUntilChange, sessionProgress } from "./market-clock";
import { type MarketSession, sessionHours } from "./market-sessions";

interface SessionCardProps {
  session: MarketSession;
  /** Undefined at first. Then the card shows only what doesn't depend on the time. */
  now: Date | undefined;
}

export function SessionCard({ session, now }: SessionCardProps) {
  const { name, currencies, pairs } = session;
  // False as well while `now` is undefined. The badge and the countdown's label would then say
  // "Closed" and "Opens in", so they are made invisible, which still keeps their space.
  const isOpen = now !== undefined && isOpenAt(now, session);
  // For London on a Tuesday at 12:30 UTC, 16,200 seconds are left, shown as "04:30:00", and the
  // bar is at 4.5 of 9 hours, "50.0%". A countdown can exceed a day: on Saturday at 12:00 it reads
  // "44:00:00", until Monday 08:00.
  return (
    <Card className={cn("p-4", isOpen && "border-buy/50 bg-buy/6")}>
      <div className="flex items-center gap-2">
        {isOpen ? (
          <PulsingDot className="size-2 bg-buy" />
        ) : (
          <span aria-hidden className="size-2 rounded-full bg-muted-foreground/50" />
        )}
        <h3 className="text-base font-semibold text-foreground">{name}</h3>
        <Badge variant={isOpen ? "success" : "muted"} className={cn("ml-auto", !now && "invisible")}>
          {isOpen ? "Open" : "Closed"}
        </Badge>
      </div>
      <p className="mt-0.5 text-xs text-muted-foreground">{sessionHours(session)}</p>
      <div className="mt-3 flex items-baseline justify-between">
        <span className={cn("text-xs text-muted-foreground", !now && "invisible")}>
          {isOpen ? "Closes in" : "Opens in"}
        </span>
        <span className="figure text-xl font-bold text-foreground">
          {now ? formatCountdown(secondsUntilChange(now, session)) : "—"}
        </span>
      </div>
      <div aria-hidden className="mt-2 h-1.5 overflow-hidden rounded-full bg-muted">
        <div
          className="h-full rounded-full bg-buy"
          style={{ width: `${((now ? sessionProgress(now, session) : 0) * 100).toFixed(1)}%` }}
        />
      </div>
      <p className="mt-3 flex flex-wrap items-center gap-1.5 text-xs text-muted-foreground">
        {currencies.map((currency) => (
          <Badge key={currency} variant="outline">
            {currency}
          </Badge>
        ))}
        <span aria-hidden className="max-sm:hidden">
          |
        </span>
        <span>{pairs.join(", ")}</span>
      </p>
    </Card>
  );
}
