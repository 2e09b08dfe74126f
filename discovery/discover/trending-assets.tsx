/*
 * Counts the signals of the last 24 hours by asset and shows the leading assets as tiles with
 * their share of buys. `readTrending` fetches the signals newest first and `trendingAssets` turns
 * them into counts, which the query caches and refreshes at an interval. Each tile works out its
 * own share and colour from those counts.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { allRows } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";
import { cn } from "~/ui/cn";
import { counted } from "~/ui/format/counts";
import { DiscoverPanel } from "./discover-panel";
import { bullishShare, type TrendingAsset, trendingAssets } from "./trending";

async function readTrending(): Promise<TrendingAsset[]> {
  const since = rightNow();
  // `setHours` changes the date in place and accepts negative hours: at 10:00 it gets -14, which
  // is 10:00 on the day before.
  since.setHours(since.getHours() - 24);
  // The order serves more than the paging: `trendingAssets` expects the newest first to decide
  // between assets with equally many signals.
  const signals = await allRows((from, to) =>
    getBackendClient()
      .from("signals")
      .select("asset, direction, created_at")
      .gte("created_at", since.toISOString())
      .order("created_at", { ascending: false })
      // Rows with the same time need a fixed order, or they could change places between two requests.
      .order("id")
      .range(from, to),
  );
  return trendingAssets(signals);
}

const trending = queryOptions({
  queryKey: ["trending-assets"],
  meta: { shows: ["signals"] },
  queryFn: readTrending,
  staleTime: 30_000,
  refetchOnMount: true,
  refetchInterval: 60_000,
});

/** The assets that most signals of the last day are about. Nothing is shown if there are none or they can't be read. */
export function TrendingAssets() {
  const query = useQuery(trending);
  // Once there is data, only its length counts, so a failed refresh leaves the earlier tiles
  // standing. A first read that is still under way has neither data nor error and shows the
  // waiting tiles.
  if (query.data ? query.data.length === 0 : query.error) return null;
  return (
    <DiscoverPanel
      title="Trending Assets (24h)"
      query={query}
      waiting={{ count: 8, className: "h-22" }}
      layout={layout}
      empty=""
    >
      {(assets) => (
        <ul className={layout}>
          {assets.map((asset) => (
            <AssetTile key={asset.asset} asset={asset} />
          ))}
        </ul>
      )}
    </DiscoverPanel>
  );
}

const layout = "grid grid-cols-2 gap-3 sm:grid-cols-4";

function AssetTile({ asset }: { asset: TrendingAsset }) {
  // An asset is listed only if it has a signal, so the share never divides by zero. Two buys among
  // three signals give 67, used for both the text and the width of the bar.
  const share = bullishShare(asset);
  const direction = asset.bullish_count > asset.bearish_count ? "buy" : "sell";
  return (
    <li
      className={cn(
        "flex h-22 flex-col justify-between rounded-lg border border-l-3 bg-card p-3",
        direction === "buy" ? "border-l-buy" : "border-l-sell",
      )}
    >
      <span className="truncate text-xs font-bold text-foreground">{asset.asset}</span>
      <span className="flex justify-between gap-1 text-xs whitespace-nowrap text-muted-foreground max-[22rem]:tracking-tight">
        {counted(asset.signal_count, "signal")}
        <span className={direction === "buy" ? "text-buy" : "text-sell"}>{share}% buys</span>
      </span>
      <div aria-hidden className="h-1 overflow-hidden rounded-full bg-sell">
        <div className="h-full bg-buy" style={{ width: `${share}%` }} />
      </div>
    </li>
  );
}
