import { ChevronDown } from "lucide-react";
import { useState } from "react";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { useLate } from "~/core/late";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { sidewaysRow } from "~/ui/page";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { AccountManagerCard } from "./account-manager-card";
import { LoadingCards } from "./card-grid";
import { DailyTip } from "./daily-tip";
import { DashboardHeader } from "./dashboard-header";
import { forYouTab, overviewTab, proToolsPanel } from "./dashboard-parts";
import { Disclaimer } from "./disclaimer";
import { FilterBar } from "./filter-bar";
import type { ForYouTabProps } from "./for-you-tab";
import { MarketPulse } from "./market-pulse";
import type { RecentSignalRow, useRecentSignalsFeed } from "./recent-signals";
import { isFiltered, noFilters } from "./recently-closed";
import { UpgradeStrip } from "./upgrade-strip";
import { useProMode } from "./use-pro-mode";
import { Welcome } from "./welcome";

const none: RecentSignalRow[] = [];

interface FollowerDashboardProps {
  /** The user's first name. */
  name: string;
  feed: ForYouTabProps["feed"];
  recent: ReturnType<typeof useRecentSignalsFeed>;
  isConnected: boolean;
  /** Something that decides what stands where is still on its way. */
  isSettling: boolean;
}

/** What a follower sees first: the figures, what helps on, and the signals that matter now. */
export function FollowerDashboard({ name, feed, recent, isConnected, isSettling }: FollowerDashboardProps) {
  const { isProUser } = usePlatformFeatures();
  const [isProMode, toggleProMode] = useProMode(isProUser);
  const proTools = useLate(proToolsPanel, isProMode);
  const rows = recent.data ?? none;
  // What is there comes into view together, so that nothing moves.
  const isWaiting = isSettling || (isProMode && !proTools.data && !proTools.error);

  return (
    <div className="flex flex-col gap-4 p-3 sm:p-4 lg:p-6">
      <DashboardHeader
        name={name}
        recent={recent.isLoading ? undefined : rows}
        isProUser={isProUser}
        isProMode={isProMode}
        onProMode={toggleProMode}
      />
      {isWaiting ? (
        <Waiting />
      ) : (
        <>
          <AccountManagerCard />
          {isProMode && (
            <QueryView query={proTools} loading={<Skeleton className="h-72 rounded-lg" />}>
              {(ProToolsPanel) => <ProToolsPanel />}
            </QueryView>
          )}
          {recent.data?.length === 0 && <Welcome name={name} />}
          <div
            className={cn(
              sidewaysRow,
              "max-lg:*:w-76 lg:mx-0 lg:grid lg:grid-cols-[repeat(auto-fit,minmax(18rem,1fr))] lg:p-0",
            )}
          >
            {rows.length > 0 && <UpgradeStrip />}
            <MarketPulse signals={rows} />
            <DailyTip />
          </div>
          <Reconnecting isConnected={isConnected} />
          <DashboardTabs feed={feed} recent={rows} />
        </>
      )}
    </div>
  );
}

/** Takes the room between two blocks, so that a lost connection moves nothing. */
function Reconnecting({ isConnected }: { isConnected: boolean }) {
  const t = useSafeTranslations("dashboard");
  return (
    <p role="status" className="-my-4 h-4 text-center text-11 leading-4 text-warning">
      {!isConnected && t("realtime.reconnecting", { defaultValue: "Reconnecting to live data..." })}
    </p>
  );
}

function DashboardTabs({ feed, recent }: Pick<ForYouTabProps, "feed" | "recent">) {
  const t = useSafeTranslations("dashboard");
  const words = useSafeTranslations("filters");
  const [tab, setTab] = useState("signals");
  const [filters, setFilters] = useState(noFilters);
  const [isOpen, setOpen] = useState(false);
  const forYou = useLate(forYouTab);
  const overview = useLate(overviewTab, tab === "stats");
  return (
    <Tabs value={tab} onValueChange={setTab} className="flex flex-col gap-4">
      <div className="flex items-center justify-between gap-2">
        <TabsList aria-label="Dashboard">
          <TabsTrigger value="signals">{t("liveSignals", { defaultValue: "For You" })}</TabsTrigger>
          <TabsTrigger value="stats">{t("tradingOverview", { defaultValue: "Overview" })}</TabsTrigger>
        </TabsList>
        {tab === "signals" && (
          <Button
            variant="outline"
            aria-expanded={isOpen}
            aria-label={
              isOpen
                ? words("hideFilters", { defaultValue: "Hide filters" })
                : words("showFilters", { defaultValue: "Show filters" })
            }
            className={cn(isFiltered(filters) && "border-primary brand-tint")}
            onClick={() => setOpen(!isOpen)}
          >
            {words("assetType", { defaultValue: "Filters" })}
            <ChevronDown className={cn("transition-transform", isOpen && "rotate-180")} aria-hidden />
          </Button>
        )}
      </div>
      <TabsContent value="signals" className="mt-0 space-y-6">
        {isOpen && <FilterBar filters={filters} onChange={setFilters} />}
        <QueryView query={forYou} loading={null}>
          {(ForYouTab) => <ForYouTab feed={feed} recent={recent} filters={filters} />}
        </QueryView>
        <Disclaimer />
      </TabsContent>
      {/* Ends with the same words about risk. */}
      <TabsContent value="stats" className="mt-0">
        <QueryView query={overview} loading={<Skeleton className="h-96 rounded-lg" />}>
          {(OverviewTab) => <OverviewTab signals={recent} />}
        </QueryView>
      </TabsContent>
    </Tabs>
  );
}

/** The outline of the page, for whom it takes longer than a moment. */
const Waiting = () => (
  <div role="status" aria-label="Loading signals" className="wait-unseen space-y-4">
    <div className="grid gap-3 lg:grid-cols-3">
      <Skeleton className="h-16 rounded-lg" />
      <Skeleton className="h-16 rounded-lg" />
      <Skeleton className="h-16 rounded-lg" />
    </div>
    <Skeleton className="h-9 w-40" />
    <LoadingCards />
  </div>
);
