/*
 * Decides what a visitor to the portfolio gets to see. The role comes first, then the features of
 * the user's plan, and only then is the portfolio read. Somebody with no provider to show gets an
 * invitation to the marketplace, with any signals of their own beneath it.
 */
import { useQuery } from "@tanstack/react-query";
import { ChartLine, Compass, Search, Users } from "lucide-react";
import { TierLockedPanel } from "~/core/entitlements/tier-locked-panel";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { late, useLate } from "~/core/late";
import { LocaleLink } from "~/core/locale/locale-link";
import { useRedirect } from "~/core/locale/use-redirect";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { FiguresOutline } from "~/ui/figure-tile";
import { Page } from "~/ui/page";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { portfolioData } from "./portfolio-data";
import { PortfolioTabs } from "./portfolio-tabs";

const ownSignals = late(() => import("./positions-tab").then((file) => file.OwnSignalsIfAny));

/** What a follower follows, saves and tracks. The provider view has no such page. */
export function PortfolioPage() {
  const { user } = useAuth();
  const { loading, isProvider } = useRole();
  const { features, isLoading, error, refetch } = usePlatformFeatures();
  // While the role is still loading this is false, so nobody is sent away before it is known.
  const isElsewhere = !loading && isProvider;
  useRedirect(isElsewhere && "/dashboard");
  // Must come after all the hooks above. It also keeps the page from showing while the redirect is
  // under way.
  if (!user || isElsewhere) return null;
  return (
    <Page
      title="Portfolio"
      description="Track subscribed providers and performance"
      icon={ChartLine}
      actions={
        <Button asChild variant="outline">
          <LocaleLink to="/marketplace">
            <Search aria-hidden />
            Find
          </LocaleLink>
        </Button>
      }
    >
      {isLoading ? (
        <Loading />
      ) : features.hasPortfolioTracking ? (
        <Portfolio userId={user.id} />
      ) : (
        <TierLockedPanel tier="pro" feature="Portfolio tracking" error={error} onRetry={refetch} />
      )}
    </Page>
  );
}

/**
 * Holds the query in a component of its own, so that nothing is read until the page has found that
 * the plan includes portfolio tracking. Emptiness goes by the providers that can be shown:
 * somebody whose followed providers all have unreadable profiles sees the same view as somebody
 * who follows nobody.
 */
function Portfolio({ userId }: { userId: string }) {
  return (
    <QueryView
      query={useQuery(portfolioData(userId))}
      loading={<Loading />}
      failed={{ title: "Couldn't load your portfolio" }}
      isEmpty={({ providers }) => providers.length === 0}
      empty={<FollowsNobody userId={userId} />}
    >
      {(portfolio) => <PortfolioTabs portfolio={portfolio} userId={userId} />}
    </QueryView>
  );
}

/** What somebody sees who follows nobody. They can have saved and tracked signals all the same. */
function FollowsNobody({ userId }: { userId: string }) {
  // Undefined until the code has arrived, so the invitation shows at once and the user's own
  // signals join it later.
  const { data: OwnSignalsIfAny } = useLate(ownSignals);
  return (
    <div className="flex flex-col gap-3">
      <EmptyState
        icon={Users}
        title="No Subscriptions Yet"
        text="Start following signal providers to build your portfolio"
        action={
          <Button asChild size="lg">
            <LocaleLink to="/marketplace">
              <Compass aria-hidden />
              Explore Marketplace
            </LocaleLink>
          </Button>
        }
      />
      {OwnSignalsIfAny && <OwnSignalsIfAny userId={userId} />}
    </div>
  );
}

/**
 * Has six tiles in the same grid as the overview's figures, so that little moves when the
 * portfolio replaces it. It stands in both for the check of the plan and for the reading of the
 * portfolio.
 */
const Loading = () => (
  <div role="status" aria-label="Loading portfolio" className="flex flex-col gap-4">
    <FiguresOutline count={6} className="grid-cols-3 lg:grid-cols-6" height="h-16" />
    <Skeleton className="h-96 rounded-lg" />
  </div>
);
