/*
 * Chooses the first page by role: an outline while the role is loading, nothing without a user,
 * ProviderHome for providers and FollowerDashboard for others. All hooks stand above these
 * returns, since React needs them in the same order at each render. The feed and the recent
 * signals go to the follower's view as props, while the nudges are added below either view.
 */
import { useQuery } from "@tanstack/react-query";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { useLate } from "~/core/late";
import { useSettledPage } from "~/core/query/use-settled-page";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { useSafeTranslations } from "~/core/translation";
import { useActionableRelevance } from "~/feed/actionable/actionable-relevance";
import { useActionableSignals } from "~/feed/actionable/use-actionable-signals";
import { ProviderHome } from "~/provider/home/provider-home";
import { pendingSignals } from "~/signals/awaiting/pending-signals";
import { useCurrentPrices } from "~/signals/current-prices";
import { awaitingLimit } from "./awaiting-limit";
import { DashboardOutline } from "./dashboard-outline";
import { dashboardNudges } from "./dashboard-parts";
import { firstName } from "./first-name";
import { FollowerDashboard } from "./follower-dashboard";
import { useRecentSignalsFeed } from "./recent-signals";
import { useDashboardRealtime } from "./use-dashboard-realtime";
import { useNewSignalToast } from "./use-new-signal-toast";

/**
 * The first page of every signed-in user. The hooks that keep it current are called here, since providers need them,
 * too.
 */
export function DashboardPage() {
  const t = useSafeTranslations("common");
  const { user } = useAuth();
  const { loading, isProvider } = useRole();
  const feed = useActionableSignals("all", 20);
  const recent = useRecentSignalsFeed(Boolean(user));
  const { isConnected } = useDashboardRealtime();
  useNewSignalToast();

  // All reads of the views below are begun here, so that they are sent together, before the roles are known.
  const relevance = useActionableRelevance();
  const features = usePlatformFeatures();
  // Runs as long as the user isn't known to be a provider. The spread keeps the key of
  // pendingSignals, so a view that asks with the same arguments shares this result.
  const awaiting = useQuery({ ...pendingSignals(undefined, awaitingLimit), enabled: !isProvider });
  useCurrentPrices(
    (awaiting.data ?? []).map(({ asset }) => asset),
    { fillsIn: true },
  );
  // For the awaiting query, isLoading is true only during a first fetch. A later refresh doesn't
  // set it again, and the query that is switched off for providers doesn't hold it up.
  const isSettling = [feed, recent, relevance, features, awaiting].some(({ isLoading }) => isLoading);
  // Nudges is undefined until its code is there, so the page is drawn without waiting for it, and
  // the timers of the reminders start only afterwards.
  const { data: Nudges } = useLate(dashboardNudges, useSettledPage());

  if (loading) {
    return (
      <div
        role="status"
        aria-label={t("loading", { defaultValue: "Loading..." })}
        className="flex animate-pulse flex-col gap-4 p-3 sm:p-4 lg:p-6"
      >
        <DashboardOutline />
      </div>
    );
  }
  // Has to follow the loading check, or the outline would be skipped whenever the user isn't there
  // yet. Below this line user is set, as firstName and Nudges require.
  if (!user) return null;
  return (
    <>
      {isProvider ? (
        <ProviderHome />
      ) : (
        <FollowerDashboard
          name={firstName(user)}
          feed={feed}
          recent={recent}
          isConnected={isConnected}
          isSettling={isSettling}
        />
      )}
      {Nudges && <Nudges user={user} />}
    </>
  );
}
