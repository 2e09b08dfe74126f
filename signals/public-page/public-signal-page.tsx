/*
 * Loads a signal by the id in the address and chooses between the loading view, a notice and the
 * signal itself. Two queries decide when the page appears: the signal and the top providers, which
 * the view shows further down.
 */
import { useQuery } from "@tanstack/react-query";
import { ChartLine, CircleAlert } from "lucide-react";
import { PublicNotice } from "~/core/chrome/public-notice";
import { RiskBanner } from "~/core/chrome/risk-banner";
import { LocaleLink } from "~/core/locale/locale-link";
import { useRealParam } from "~/core/locale/use-real-param";
import { useHydrated } from "~/core/use-hydrated";
import { topProviders } from "~/discovery/mini-leaderboard";
import { Button } from "~/ui/button";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { publicSignal } from "./public-signal";
import { PublicSignalView } from "./public-signal-view";

/** What somebody sees who follows a shared link: the signal's outline without its levels. */
export function PublicSignalPage() {
  const id = useRealParam("id");
  // Without an id the query never runs and would stay pending, so the loading slot shows "not
  // found" instead. Before hydration a missing id isn't final yet, and the loading view is kept.
  const isHydrated = useHydrated();
  const signal = useQuery(publicSignal(id));
  // The page waits for these providers, too: they stand above the sign-up button, which would otherwise move.
  const { isLoading } = useQuery(topProviders);
  // While the providers are loading, the signal's data is held back even if it has arrived. If
  // they fail to load, isLoading turns false as well, so the page isn't blocked by them.
  return (
    <QueryView
      query={isLoading ? { ...signal, data: undefined } : signal}
      loading={id || !isHydrated ? <Loading /> : <NotFound />}
      failed={
        <PublicNotice icon={CircleAlert} title="Failed to load signal">
          <ToMarketplace />
        </PublicNotice>
      }
      empty={<NotFound />}
    >
      {(signal) => (
        <>
          <RiskBanner />
          <PublicSignalView signal={signal} />
        </>
      )}
    </QueryView>
  );
}

/**
 * Serves both for an address without an id and for an id that has no signal.
 */
const NotFound = () => (
  <PublicNotice icon={ChartLine} title="Signal not found" text="This signal may have been removed or does not exist.">
    <ToMarketplace />
  </PublicNotice>
);

const ToMarketplace = () => (
  <Button asChild variant="outline" size="lg">
    <LocaleLink to="/marketplace">Browse Marketplace</LocaleLink>
  </Button>
);

/**
 * The skeletons say nothing to a screen reader, so a hidden heading and a status message stand in
 * for them.
 */
const Loading = () => (
  <main aria-busy="true" className="mx-auto w-full max-w-2xl space-y-4 p-4">
    <h1 className="sr-only">Signal Details</h1>
    <span className="sr-only" role="status">
      Loading signal
    </span>
    <Skeleton className="h-8 w-40" />
    <Skeleton className="h-96 rounded-lg" />
  </main>
);
