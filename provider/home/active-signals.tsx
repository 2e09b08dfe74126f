/*
 * Shows a provider's running signals on the home page as a short list with direction, asset, entry
 * price and age. The heading links to the page where they are managed. One query feeds both the
 * count in the heading and the rows.
 */
import { useQuery } from "@tanstack/react-query";
import { DirectionBadge } from "~/signals/direction-badge";
import { signalEntry } from "~/signals/signal-levels";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { timeAgo } from "~/ui/format/dates";
import { priceText } from "~/ui/format/prices";
import { PulsingDot } from "~/ui/pulsing-dot";
import { Skeleton } from "~/ui/skeleton";
import { activeSignals } from "./home-reads";
import { SectionHeading } from "./section-heading";

/**
 * Limits the rows but not the count: with 8 signals the heading says "Active Signals (8)" above 5
 * rows.
 */
const shown = 5;

/** What runs right now. Draws nothing when nothing does. */
export function ActiveSignals({ providerId }: { providerId: string }) {
  // The empty default also covers a failed read, where there is no data and nothing is pending:
  // the section then stays away without an error.
  const { data: signals = [], isPending } = useQuery(activeSignals(providerId));
  // Has to come before the check for an empty list, because the default makes the list empty while
  // loading too, and the placeholder would never be drawn.
  if (isPending) return <Skeleton className="h-38.5 rounded-lg" />;
  // Leaves out the heading as well, so there is never a section that says 0. In the rows below,
  // the fields not named in the destructuring are gathered in `prices`, from which `signalEntry`
  // gets the entry.
  if (signals.length === 0) return null;
  return (
    <section aria-labelledby="active-signals" className="flex flex-col gap-3">
      <SectionHeading
        id="active-signals"
        title={`Active Signals (${signals.length})`}
        mark={<PulsingDot className="bg-buy" />}
        link={["Manage All", "/provider/signals"]}
      />
      <Card>
        <ul className="divide-y divide-border/50">
          {signals.slice(0, shown).map(({ id, asset, direction, created_at, ...prices }) => (
            <li key={id} className="relative flex items-center gap-2.5 py-2.5 pr-3 pl-4 text-xs">
              <span
                aria-hidden
                className={cn(
                  "absolute inset-y-2 left-1.5 w-0.75 rounded-full",
                  direction === "buy" ? "bg-buy" : "bg-sell",
                )}
              />
              <span className="flex w-10 shrink-0">
                <DirectionBadge direction={direction} />
              </span>
              <span className="min-w-16 truncate font-semibold text-foreground">{asset}</span>
              <span className="figure shrink-0 text-muted-foreground">@ {priceText(signalEntry(prices))}</span>
              <time dateTime={created_at} className="ml-auto text-right text-muted-foreground">
                {timeAgo(created_at)}
              </time>
            </li>
          ))}
        </ul>
      </Card>
    </section>
  );
}
