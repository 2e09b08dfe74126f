import { ChartLine } from "lucide-react";
import { FailedPage } from "~/core/chrome/failed-page";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { late, useLate } from "~/core/late";
import { LocaleLink } from "~/core/locale/locale-link";
import { useRealParam } from "~/core/locale/use-real-param";
import { useHydrated } from "~/core/use-hydrated";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { ClosingStrip } from "./closing-strip";
import { RiskDisclaimer } from "./risk-disclaimer";
import { MissingSignal, type SignalDetails } from "./signal-details";
import { SignalFactsCard } from "./signal-facts-card";
import { SignalShape } from "./signal-outline";
import { SignalTitleRow } from "./signal-title-row";
import { useFollowedSignal } from "./use-followed-signal";
import { WithdrawnNotice } from "./withdrawn-notice";

const signalTabs = late(() => import("./signal-tabs").then(({ SignalTabs }) => SignalTabs));

/** One signal with everything this reader may know of it, kept current while it is open. */
export function SignalDetailPage() {
  const id = useRealParam("id");
  const isHydrated = useHydrated();
  const signal = useFollowedSignal(id);
  const isDeleted = signal.error instanceof MissingSignal;
  // The tabs' script is fetched while the signal is read, and the levels are shown without waiting for it.
  const { data: Tabs } = useLate(signalTabs);
  // Reads the membership along with the signal, so that the analysis is open or locked from the start.
  usePlatformFeatures();
  return (
    <div className="mx-auto flex w-full max-w-5xl flex-col gap-3 p-3 sm:p-4 lg:p-6">
      {!signal.data && <h1 className="sr-only">Signal Details</h1>}
      <QueryView
        query={signal}
        loading={id || !isHydrated ? <Loading /> : <NotFound />}
        failed={
          <FailedPage
            title="Failed to load signal"
            description="We couldn't fetch this signal. Retry, or go back and pick another one."
            onRetry={signal.refetch}
            listedAt="/signals-explorer"
          />
        }
      >
        {/* The key makes the next signal start at its first tab. */}
        {(signal) => <SignalView key={signal.id} signal={signal} isDeleted={isDeleted} Tabs={Tabs} />}
      </QueryView>
    </div>
  );
}

type SignalViewProps = {
  signal: SignalDetails;
  isDeleted: boolean;
  Tabs: ReturnType<typeof signalTabs.now>["data"];
};

function SignalView({ signal: lastRead, isDeleted, Tabs }: SignalViewProps) {
  // A deleted signal is shown like a cancelled one.
  const signal: SignalDetails = isDeleted ? { ...lastRead, status: "cancelled" } : lastRead;
  return (
    <>
      <SignalTitleRow signal={signal} />
      <WithdrawnNotice signal={signal} isDeleted={isDeleted} />
      <SignalFactsCard signal={signal} />
      {signal.status === "closed" && <ClosingStrip signal={signal} />}
      {Tabs ? (
        <>
          <Tabs signal={signal} />
          <RiskDisclaimer />
        </>
      ) : (
        <Skeleton className="h-122 rounded-lg lg:h-96" />
      )}
    </>
  );
}

const Loading = () => (
  <div role="status" aria-label="Loading signal" className="flex flex-col gap-3">
    <SignalShape />
  </div>
);

const NotFound = () => (
  <EmptyState
    icon={ChartLine}
    title="Signal not found"
    text="This signal may have been removed or does not exist."
    action={
      <Button asChild variant="outline">
        <LocaleLink to="/marketplace">Browse Marketplace</LocaleLink>
      </Button>
    }
  />
);
