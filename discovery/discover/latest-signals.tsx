/*
 * Shows the newest active signals as a grid of cards and keeps them fresh while the page is open.
 * The category is part of the request, whereas the search and the "verified" filter are applied to
 * the rows that come back. LatestSignals waits for the session, runs the query and hands its state
 * to DiscoverPanel, which calls back to draw the cards.
 */
import { keepPreviousData, queryOptions, useQuery } from "@tanstack/react-query";
import { Clock } from "lucide-react";
import { Link } from "react-router";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { DirectionBadge } from "~/signals/direction-badge";
import { formatSignalPrice } from "~/signals/format-signal-price";
import type { AssetClass } from "~/signals/signal";
import { signalEntry } from "~/signals/signal-levels";
import { cn } from "~/ui/cn";
import { timeAgo } from "~/ui/format/dates";
import { Portrait } from "~/ui/portrait";
import { RecordLink } from "../record-link";
import { emptyText, type Narrowing } from "./discover-filters";
import { DiscoverPanel } from "./discover-panel";
import { type LatestSignal, latestSignalCards } from "./latest-signal-cards";

/**
 * The provider's fields are embedded in each signal, which saves a second read. latestSignalCards
 * expects exactly this nesting and flattens it.
 */
const columns =
  "id, asset, direction, entry_price, fill_price, created_at, provider_id, asset_type, providers (name, avatar_url, is_verified)";

async function readLatest(category: AssetClass | null, narrowing: Narrowing): Promise<LatestSignal[]> {
  let request = getBackendClient().from("signals").select(columns).eq("status", "active");
  // Narrowing by category before the limit means that up to six signals of that class come back,
  // not just those among the six newest overall.
  if (category) request = request.eq("asset_type", category);
  // The limit comes before the search: if two of the six rows match the typed text, the panel
  // shows two cards.
  return latestSignalCards(await rowsOf(request.order("created_at", { ascending: false }).limit(6)), narrowing);
}

/**
 * While the panel is mounted, the signals are read again every 30 seconds. Somebody who leaves and
 * returns within 15 seconds of a read gets the cached cards without a new one.
 */
const latestSignals = (category: AssetClass | null, narrowing: Narrowing, userId: string | undefined) =>
  queryOptions({
    // The user belongs to the key, since subscribers see more of a premium signal.
    queryKey: ["discover-recent-signals", category, narrowing.searchQuery, narrowing.filters, userId],
    meta: { shows: ["signals", "providers"] },
    queryFn: () => readLatest(category, narrowing),
    placeholderData: keepPreviousData,
    staleTime: 15_000,
    refetchOnMount: true,
    refetchInterval: 30_000,
  });

interface LatestSignalsProps extends Narrowing {
  categoryFilter: AssetClass | null;
}

export function LatestSignals({ categoryFilter, ...narrowing }: LatestSignalsProps) {
  const { user, loading } = useAuth();
  // Until the session is settled, the user's id is missing from the key. Reading at that point
  // would fetch the signals as nobody and then a second time for the user.
  const query = useQuery({ ...latestSignals(categoryFilter, narrowing, user?.id), enabled: !loading });
  return (
    <DiscoverPanel
      title="Latest Signals"
      aside={
        Boolean(query.data?.length) && (
          <Link to="/dashboard" className="reach brand-link text-xs font-medium">
            View All
          </Link>
        )
      }
      query={query}
      waiting={{ count: 6, className: "h-28" }}
      layout={layout}
      empty={emptyText("No signals match your filters", "No active signals right now", narrowing)}
    >
      {(signals) => (
        <ul className={layout}>
          {signals.map((signal) => (
            <li key={signal.id}>
              <LatestSignalCard signal={signal} />
            </li>
          ))}
        </ul>
      )}
    </DiscoverPanel>
  );
}

/**
 * Shared by the placeholders and the real list, so that cards appear where their blocks were. It
 * may stand below LatestSignals because it is only used at rendering, when the whole module has
 * been evaluated.
 */
const layout = "grid grid-cols-1 gap-3 sm:grid-cols-2 lg:grid-cols-3";

/** A missing price is withheld from this reader, since every signal has an entry. */
const entryText = (price: number | null): string => (price === null ? "•••••" : formatSignalPrice(price));

/**
 * Any direction other than "buy" gets the colours of a sale. The height equals that of the
 * placeholders above, so the two should be changed together.
 */
const LatestSignalCard = ({ signal }: { signal: LatestSignal }) => (
  <RecordLink
    kind="signal"
    id={signal.id}
    className={cn(
      "flex h-28 flex-col justify-between rounded-lg border border-l-3 bg-card p-3 transition-colors hover:border-primary/40",
      signal.direction === "buy" ? "border-l-buy hover:border-l-buy" : "border-l-sell hover:border-l-sell",
    )}
  >
    <span className="flex items-center gap-2 text-xs text-muted-foreground">
      <Portrait name={signal.provider_name} picture={signal.provider_avatar} className="size-6" />
      <span className="truncate">{signal.provider_name ?? "Unknown"}</span>
      <span className="ml-auto shrink-0">
        <DirectionBadge direction={signal.direction} hasIcon />
      </span>
    </span>
    <span className="flex items-end justify-between gap-2">
      <span className="min-w-0">
        <span className="block truncate text-sm font-bold text-foreground">{signal.asset}</span>
        <span className="flex items-center gap-1 text-xs text-muted-foreground">
          <Clock aria-hidden className="size-3 shrink-0" />
          {timeAgo(signal.created_at)}
        </span>
      </span>
      <span className="shrink-0 text-right">
        <span className="block text-10 text-muted-foreground">Entry</span>
        <span className="figure text-sm font-semibold text-foreground">{entryText(signalEntry(signal))}</span>
      </span>
    </span>
  </RecordLink>
);
