/*
 * Lays out the follower's page from reads made by its parent, and adds two parts whose code is
 * fetched just for users entitled to them. The header is drawn at once. The rest waits until the
 * parent's reads and both fetches are no longer loading, then appears in one go. From the latest
 * signals come the welcome, the upgrade strip and the market figures, while the feed passes
 * through to the tabs.
 */
import { useQuery } from "@tanstack/react-query";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { useSafeTranslations } from "~/core/translation";
import { useOnceTrue } from "~/core/use-once-true";
import { cn } from "~/ui/cn";
import { sidewaysRow } from "~/ui/page";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { DailyTip } from "./daily-tip";
import { DashboardHeader } from "./dashboard-header";
import { RowsOutline } from "./dashboard-outline";
import { accountManagerCard, proToolsPanel } from "./dashboard-parts";
import { DashboardTabs } from "./dashboard-tabs";
import type { ForYouTabProps } from "./for-you-tab";
import { MarketPulse } from "./market-pulse";
import type { RecentSignalRow, useRecentSignalsFeed } from "./recent-signals";
import { UpgradeStrip } from "./upgrade-strip";
import { useProMode } from "./use-pro-mode";
import { Welcome } from "./welcome";

/**
 * One shared array, so that `rows` keeps its identity from render to render while there is no
 * data.
 */
const none: RecentSignalRow[] = [];

interface FollowerDashboardProps {
  /** The user's first name. */
  name: string;
  feed: ForYouTabProps["feed"];
  recent: ReturnType<typeof useRecentSignalsFeed>;
  isConnected: boolean;
  /** Whether a read is still under way on which the page's layout depends. */
  isSettling: boolean;
}

/** What a follower sees first: the figures, what helps on, and the signals that matter now. */
export function FollowerDashboard({ name, feed, recent, isConnected, isSettling }: FollowerDashboardProps) {
  const { isProUser, isLoading: isTierUnknown, features } = usePlatformFeatures();
  const [isProMode, toggleProMode] = useProMode(isProUser);
  // This and the next query are switched off for users without the part. The page relies on a
  // switched-off query not counting as loading; otherwise `hasSettled` would stay false for them.
  const proTools = useQuery({ ...proToolsPanel, enabled: isProMode });
  const manager = useQuery({ ...accountManagerCard, enabled: features.hasAccountManager });
  // Empty both when nothing could be read and when there are no signals. `Welcome` must tell these
  // apart, so it checks `recent.data` itself and stays away after a failed read.
  const rows = recent.data?.newest ?? none;
  // Everything below appears together, so that nothing moves.
  const hasSettled = useOnceTrue(!isSettling && !proTools.isLoading && !manager.isLoading);

  // The header's `recent` has three states: undefined while waiting, null once the page has
  // settled without data, and otherwise the data. Its `isProUser` is likewise undefined until the
  // tier is known, rather than false.
  return (
    <div className="flex flex-col gap-4 p-3 sm:p-4 lg:p-6">
      <DashboardHeader
        name={name}
        recent={recent.data ?? (hasSettled ? null : undefined)}
        isProUser={isTierUnknown ? undefined : isProUser}
        isProMode={isProMode}
        onProMode={toggleProMode}
      />
      {!hasSettled ? (
        <Waiting />
      ) : (
        <>
          {features.hasAccountManager && (
            <QueryView query={manager} loading={<Skeleton className="h-20 rounded-lg" />}>
              {(AccountManagerCard) => <AccountManagerCard />}
            </QueryView>
          )}
          {isProMode && (
            <QueryView query={proTools} loading={<Skeleton className="h-72 rounded-lg" />}>
              {(ProToolsPanel) => <ProToolsPanel />}
            </QueryView>
          )}
          {recent.data?.newest.length === 0 && <Welcome name={name} />}
          <div
            className={cn(
              sidewaysRow,
              "max-lg:*:w-76 max-lg:*:max-w-[92%] lg:mx-0 lg:grid lg:grid-cols-[repeat(auto-fit,minmax(15rem,1fr))] lg:p-0",
            )}
          >
            {rows.length > 0 && <UpgradeStrip />}
            <MarketPulse signals={rows} />
            <DailyTip />
          </div>
          <Reconnecting isConnected={isConnected} />
          <DashboardTabs feed={feed} recent={recent.data ?? null} />
        </>
      )}
    </div>
  );
}

/** Says so when the connection is lost. It fits into the gap between two blocks, so that nothing moves. */
function Reconnecting({ isConnected }: { isConnected: boolean }) {
  const t = useSafeTranslations("dashboard");
  // The paragraph stays in place even when empty. Its height of 1rem and its margins of -1rem
  // above and below cancel one of the two 1rem gaps around it: 1 - 1 + 1 - 1 + 1 leaves 1rem
  // between its neighbours.
  return (
    <p role="status" className="-my-4 h-4 text-center text-xs leading-4 text-warning">
      {!isConnected && t("realtime.reconnecting", { defaultValue: "Reconnecting to live data..." })}
    </p>
  );
}

/** Appears only if the wait is longer than a moment. */
const Waiting = () => (
  <div role="status" aria-label="Loading signals" className="wait-unseen space-y-4">
    <RowsOutline />
  </div>
);
