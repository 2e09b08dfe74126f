import { Store, Trophy } from "lucide-react";
import { useLocation } from "react-router";
import { late, useLate } from "~/core/late";
import { useSettledPage } from "~/core/query/use-settled-page";
import { useSafeTranslations } from "~/core/translation";
import { useHydrated } from "~/core/use-hydrated";
import { Badge } from "~/ui/badge";
import { Page } from "~/ui/page";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { type MarketplaceMode, marketplaceMode } from "./marketplace-mode";

/** Both views read the backend, and are fetched after the page's own texts are shown. */
const views = {
  discover: late(() => import("~/discovery/discover/discover-view").then((file) => file.DiscoverView)),
  leaderboard: late(() => import("~/discovery/leaderboard/leaderboard-view").then((file) => file.LeaderboardView)),
};

/** Finds providers in two ways: by looking around, and by rank. */
export function MarketplaceView() {
  const t = useSafeTranslations("marketplace");
  const { pathname, search } = useLocation();
  // The first render has to match the built page, which knew no query.
  const mode = marketplaceMode(pathname, useHydrated() ? search : "");
  const isRanking = mode === "leaderboard";
  const view = useLate(views[mode]);
  // Fetches the other view in advance, so that its tab opens at once.
  useLate(views[isRanking ? "discover" : "leaderboard"], useSettledPage());

  return (
    <Page
      icon={isRanking ? Trophy : Store}
      title={
        isRanking
          ? t("leaderboardHeading", { defaultValue: "Provider Leaderboard" })
          : t("discoverHeading", { defaultValue: "Signal Provider Marketplace" })
      }
      description={
        isRanking
          ? t("leaderboardSubheading", {
              defaultValue: "Trading providers ranked by consistency, discipline, and verified results.",
            })
          : t("discoverSubheading", { defaultValue: "Browse providers by style, market, and risk profile." })
      }
      actions={<Badge variant="success">{t("freeToExplore", { defaultValue: "Free to Explore" })}</Badge>}
      className="py-6 sm:py-6"
    >
      <QueryView query={view} loading={<Loading mode={mode} />} failed={{ title: "Couldn't load this page" }}>
        {(View) => <View />}
      </QueryView>
    </Page>
  );
}

/** The heights of the placeholders, which match what will stand there. */
const blocks: Record<MarketplaceMode, string[]> = {
  discover: ["h-9 max-sm:h-11", "h-52", "h-57 max-sm:h-107", "h-24", "h-69 max-sm:h-193", "h-42 max-sm:h-87"],
  leaderboard: [
    "h-21.5 max-sm:h-38.5",
    "h-16.5 max-sm:h-32.5",
    "h-4",
    "h-66 max-sm:h-63",
    "h-14.5 max-sm:h-35",
    "h-160",
  ],
};

const Loading = ({ mode }: { mode: MarketplaceMode }) => (
  <div role="status" aria-label="Loading" className={mode === "leaderboard" ? "space-y-5" : "space-y-7"}>
    <Skeleton className="h-9 sm:w-52" />
    <span className="sr-only">{mode === "leaderboard" ? "Loading..." : "Loading marketplace…"}</span>
    {blocks[mode].map((height, at) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the blocks never change
      <Skeleton key={at} className={height} />
    ))}
  </div>
);
