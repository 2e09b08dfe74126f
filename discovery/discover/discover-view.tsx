/*
 * Puts the discover page together and holds the state that its panels share: the typed text, the
 * filters and the chosen category. The search and the category chips change that state, and the
 * panels get it as props and read their own data. The text and the filters reach the featured,
 * latest and recommended providers or signals; the category reaches the latest signals alone.
 */
import { useState } from "react";
import { useSearchParams } from "react-router";
import { AuthProvider } from "~/core/session/auth-provider";
import { useSafeTranslations } from "~/core/translation";
import { MarketplaceTabs } from "~/discovery/marketplace/marketplace-tabs";
import type { AssetClass } from "~/signals/signal";
import { Button } from "~/ui/button";
import { CategoryExplorer } from "./category-explorer";
import { isFiltered, noFilters } from "./discover-filters";
import { DiscoverSearch } from "./discover-search";
import { FeaturedProviders } from "./featured-providers";
import { LatestSignals } from "./latest-signals";
import { RecommendedProviders } from "./recommended-providers";
import { TrendingAssets } from "./trending-assets";

/** Panels to look around in, and one search that narrows them. */
export function DiscoverView() {
  const t = useSafeTranslations("marketplace");
  // The address only gives the first value of the search. Typing doesn't write back to it, and a
  // later change of "q" doesn't replace what was typed.
  const [address] = useSearchParams();
  // Search engines send people here with the words that they have typed there.
  const [searchQuery, setSearchQuery] = useState(address.get("q") ?? "");
  const [filters, setFilters] = useState(noFilters);
  const [category, setCategory] = useState<AssetClass | null>(null);
  // Goes further than the Clear button inside DiscoverSearch, which knows nothing of the category
  // and leaves it chosen.
  const clear = () => {
    setSearchQuery("");
    setFilters(noFilters);
    setCategory(null);
  };

  // The session is provided here, around the panels, because LatestSignals asks for it with
  // useAuth and has to be rendered inside.
  return (
    <AuthProvider>
      <MarketplaceTabs mode="discover">
        <div className="space-y-7">
          <div className="space-y-3">
            <DiscoverSearch
              searchQuery={searchQuery}
              filters={filters}
              onSearch={setSearchQuery}
              onFilterChange={setFilters}
            />
            {(searchQuery !== "" || category || isFiltered(filters)) && (
              <div className="flex items-center justify-between gap-3 rounded-lg border border-primary/30 bg-primary/5 px-3 py-2">
                <p role="status" className="text-xs text-foreground">
                  {t("activeFilters", { defaultValue: "Filters are active. Results below are narrowed." })}
                </p>
                <Button variant="outline" size="sm" onClick={clear}>
                  {t("empty.clear", { defaultValue: "Clear filters" })}
                </Button>
              </div>
            )}
          </div>
          <FeaturedProviders searchQuery={searchQuery} filters={filters} />
          <TrendingAssets />
          <CategoryExplorer selectedCategory={category} onCategorySelect={setCategory} />
          <LatestSignals categoryFilter={category} searchQuery={searchQuery} filters={filters} />
          <RecommendedProviders searchQuery={searchQuery} filters={filters} />
        </div>
      </MarketplaceTabs>
    </AuthProvider>
  );
}
