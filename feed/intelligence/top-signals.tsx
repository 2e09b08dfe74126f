/*
 * Shows the best open signals as a grid of cards. The ranked list comes from useSignalFeed, its
 * assets decide which prices are asked for, and both go to the cards. The placeholders use the
 * same grid classes as the cards, so the columns don't change when the signals arrive.
 */
import { Activity, Zap } from "lucide-react";
import { useId } from "react";
import { Link } from "react-router";
import { copySignal } from "~/signals/card/copy-signal";
import { SignalRowCard } from "~/signals/card/signal-row-card";
import { useCurrentPrices } from "~/signals/current-prices";
import type { SignalStatus } from "~/signals/signal";
import { EmptyState } from "~/ui/empty-state";
import { counted } from "~/ui/format/counts";
import { QueryView } from "~/ui/query-view";
import { SignalCardSkeleton } from "~/ui/signal-card-skeleton";
import { useSignalFeed } from "./use-signal-feed";

/**
 * Becomes part of the query key as it stands: the same statuses in another order would be cached
 * separately.
 */
const openStatuses: SignalStatus[] = ["active", "pending"];
const grid = "grid grid-cols-1 gap-3 sm:grid-cols-2 xl:grid-cols-3";

export const LoadingSignals = () => (
  <div role="status" aria-label="Loading top signals" className={grid}>
    {["first", "second", "third"].map((name) => (
      <SignalCardSkeleton key={name} />
    ))}
  </div>
);

/** The open signals that matter most to the signed-in user. */
export function TopSignals() {
  const heading = useId();
  // The default fetch limit applies, so the best 15 of the newest 200 open signals are shown.
  const { signals, isLoading, error, refetch } = useSignalFeed({
    statusFilter: openStatuses,
    rankLimit: 15,
    queryKeySuffix: "home-feed",
  });
  // Asks for no assets until there are signals. The empty object lets the cards appear before
  // their prices do.
  const { data: prices = {} } = useCurrentPrices(signals?.map(({ asset }) => asset) ?? []);
  // Signals may already be ranked without the user's context while that is still being read.
  // Handing on undefined until both reads are done keeps this first order off the screen.
  return (
    <section aria-labelledby={heading} className="space-y-3">
      <div className="flex items-center justify-between gap-3">
        <h2 id={heading} className="flex items-center gap-2 text-sm font-semibold text-foreground">
          <Zap className="size-4 text-primary" aria-hidden />
          Top Signals
        </h2>
        <Link to="/signals-explorer" className="reach brand-link text-xs font-medium">
          View All →
        </Link>
      </div>
      <QueryView
        query={{ data: isLoading ? undefined : signals, error, refetch }}
        loading={<LoadingSignals />}
        empty={
          <EmptyState
            icon={Activity}
            title="No active signals right now"
            text="Check back soon or explore all signals"
          />
        }
        failed={{ title: "Couldn't load your signals" }}
      >
        {(rows) => (
          <ul aria-label={counted(rows.length, "top signal")} className={grid}>
            {rows.map((row) => (
              <li key={row.id}>
                <SignalRowCard row={row} prices={prices} onCopy={copySignal} />
              </li>
            ))}
          </ul>
        )}
      </QueryView>
    </section>
  );
}
