/*
 * Draws the two dashboard tabs and holds what they share: the open tab, the filters and whether
 * the filter bar is open. The state sits here because the button beside the tab list needs it as
 * well as the tab below. `FilterBar` hands back a complete new filters object, which then flows
 * down to `ForYouTab`, where the lists are cut. The latest signals go to both tabs, the feed just
 * to the first.
 */
import { ChevronDown } from "lucide-react";
import { useState } from "react";
import { useLate } from "~/core/late";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { overviewTab } from "./dashboard-parts";
import { Disclaimer } from "./disclaimer";
import { FilterBar } from "./filter-bar";
import { ForYouTab, type ForYouTabProps } from "./for-you-tab";
import { isFiltered, noFilters } from "./recently-closed";

export function DashboardTabs({ feed, recent }: Pick<ForYouTabProps, "feed" | "recent">) {
  const t = useSafeTranslations("dashboard");
  const words = useSafeTranslations("filters");
  const [tab, setTab] = useState("signals");
  // Closing the bar leaves the filters as they are. The button therefore keeps its coloured border
  // while a filter applies, so that a shortened list is still explained when the chips are out of
  // sight.
  const [filters, setFilters] = useState(noFilters);
  const [isOpen, setOpen] = useState(false);
  // The second argument turns true once the second tab is chosen. Its "stats" has to match the
  // `value` of the trigger and of the content below, or the tab would open without its code being
  // asked for.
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
            className={cn(isFiltered(filters) && "border-primary brand-tint hover:brand-tint")}
            onClick={() => setOpen(!isOpen)}
          >
            {words("assetType", { defaultValue: "Filters" })}
            <ChevronDown className={cn("transition-transform", isOpen && "rotate-180")} aria-hidden />
          </Button>
        )}
      </div>
      <TabsContent value="signals" className="mt-0 space-y-6">
        {isOpen && <FilterBar filters={filters} onChange={setFilters} />}
        <ForYouTab feed={feed} recent={recent} filters={filters} />
        <Disclaimer />
      </TabsContent>
      {/* Has no `Disclaimer` here, since this tab's content ends with the same words. */}
      <TabsContent value="stats" className="mt-0">
        <QueryView query={overview} loading={<Skeleton className="h-96 rounded-lg" />}>
          {(OverviewTab) => <OverviewTab recent={recent} />}
        </QueryView>
      </TabsContent>
    </Tabs>
  );
}
