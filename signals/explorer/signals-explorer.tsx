/*
 * Shows the newest signals with filters, sorting and prices. The filters go into the read itself,
 * while sorting only reorders the rows that came back. Explored and pending signals are read side
 * by side, and once both reads have settled, the assets on the screen decide which prices are
 * asked for. Large screens get a table, others get cards that show prices. The tiles at the top
 * are worked out from the same rows as the list, so they follow the filters too.
 */
import { useQuery } from "@tanstack/react-query";
import { Signal } from "lucide-react";
import { useMemo, useState } from "react";
import { useLiveQueries } from "~/core/backend/use-live-queries";
import { useIsLargeScreen } from "~/core/screen-width";
import { useAuth } from "~/core/session/use-auth";
import { useSafeTranslations } from "~/core/translation";
import { allPending, pendingSignals } from "~/signals/awaiting/pending-signals";
import { PendingSignalsList } from "~/signals/awaiting/pending-signals-list";
import { BrandLoader } from "~/ui/brand-loader";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { Page } from "~/ui/page";
import { QueryView } from "~/ui/query-view";
import { SignalCardSkeleton } from "~/ui/signal-card-skeleton";
import { type PriceMap, useCurrentPrices } from "../current-prices";
import { ExplorerCards } from "./explorer-cards";
import { explorerFigures } from "./explorer-figures";
import { ExplorerFilterBar } from "./explorer-filter-bar";
import { allExplored, awaitingLimit, type ExplorerSignal, explorerSignals, noFilters } from "./explorer-signals";
import { nextSort, type Sort, sortSignals } from "./explorer-sort";
import { ExplorerTable } from "./explorer-table";

/**
 * One shared object, so that the children get the same reference on each render while there are no
 * prices.
 */
const noPrices: PriceMap = {};

/** The newest signals of all providers, to be filtered and sorted. */
export function SignalsExplorer() {
  const { user } = useAuth();
  const [filters, setFilters] = useState(noFilters);
  // Only the table can change this order, but the cards are shown in it as well.
  const [sort, setSort] = useState<Sort>({ key: "created_at", order: "desc" });
  const isLarge = useIsLargeScreen();
  // The hooks run before the early return for a missing user, so `enabled` is what keeps them from
  // reading without one.
  const signals = useQuery({ ...explorerSignals(filters), enabled: Boolean(user) });
  const showsAwaiting = filters.status === "all" || filters.status === "pending";
  const awaiting = useQuery({ ...pendingSignals(undefined, awaitingLimit), enabled: Boolean(user) && showsAwaiting });
  // A query that is switched off isn't loading. With the status "active", for example, nothing is
  // awaited and the list shows without waiting.
  const isPlaced = !awaiting.isLoading;
  // The signals on the screen that show a price. All prices are read at once, when these signals are known.
  const priced = [
    ...((showsAwaiting && awaiting.data) || []),
    ...((!isLarge && signals.data?.filter(({ status }) => status === "active" || status === "pending")) || []),
  ];
  // Also true after a failed read, so the signals of the other read still get their prices.
  const isKnown = isPlaced && !signals.isLoading;
  const symbols = isKnown ? priced.map(({ asset }) => asset) : [];
  // On narrow screens the cards grow when their prices come, so the page waits for them there.
  const prices = useCurrentPrices(symbols, { fillsIn: isLarge }).data ?? noPrices;
  // Only inserts are listened for here, and one subscription serves both lists.
  useLiveQueries([allExplored, allPending], "new-signals", [{ table: "signals", event: "INSERT" }]);
  // Prices arrive far more often than rows, and a render for new prices doesn't sort again.
  const sorted = useMemo(() => sortSignals(signals.data ?? [], sort), [signals.data, sort]);
  // This has to stay below all hooks, since React needs them to run in the same order on each
  // render.
  if (!user) return null;

  return (
    <Page
      title="Signals Explorer"
      description="Browse and filter all trading signals"
      icon={Signal}
      actions={<Figures rows={signals.data} />}
      className="max-w-[1400px]"
    >
      <ExplorerFilterBar filters={filters} onChange={setFilters} />
      {showsAwaiting && (
        <PendingSignalsList limit={awaitingLimit} prices={prices} showEmptyState={filters.status === "pending"} />
      )}
      {/* Hidden until the awaiting signals above are known, since their number decides where this begins. */}
      <div className={cn(!isPlaced && "invisible")}>
        <QueryView
          query={signals}
          loading={<Loading isLarge={isLarge} />}
          empty={<EmptyState icon={Signal} title="No signals match your filters" />}
        >
          {() => (
            <div
              aria-busy={signals.isPlaceholderData}
              className={cn("transition-opacity", signals.isPlaceholderData && "opacity-60")}
            >
              {isLarge ? (
                <ExplorerTable rows={sorted} sort={sort} onSort={(key) => setSort(nextSort(sort, key))} />
              ) : (
                <ExplorerCards rows={sorted} prices={prices} />
              )}
            </div>
          )}
        </QueryView>
      </div>
    </Page>
  );
}

/**
 * Without rows each tile gets null. An empty list still counts as known, so its figures are
 * computed.
 */
function Figures({ rows }: { rows: ExplorerSignal[] | undefined }) {
  const t = useSafeTranslations("signals");
  const known = useMemo(() => rows && explorerFigures(rows), [rows]);
  return (
    <FigureRow className="w-80 grid-cols-3 max-sm:hidden">
      <FigureTile label="Total" value={known?.total ?? null} />
      <FigureTile label={t("active", { defaultValue: "Active" })} value={known?.active ?? null} />
      <FigureTile label="Avg R:R" value={known?.averageRewardToRisk ?? null} />
    </FigureRow>
  );
}

/**
 * Takes the shape of the layout to come: one framed block for the table, a grid of four skeletons
 * for the cards.
 */
const Loading = ({ isLarge }: { isLarge: boolean }) => (
  <div role="status" aria-live="polite" aria-label="Loading signals">
    {isLarge ? (
      <div className="flex min-h-96 items-center justify-center rounded-lg border bg-card">
        <BrandLoader />
      </div>
    ) : (
      <div className="grid gap-3 sm:grid-cols-2">
        {["first", "second", "third", "fourth"].map((name) => (
          <SignalCardSkeleton key={name} />
        ))}
      </div>
    )}
  </div>
);
