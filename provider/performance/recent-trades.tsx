/*
 * Shows a provider's ten latest closed signals in a table. The query options tie the read to a
 * cache key, and QueryView chooses between the placeholder, the error and the table. The read is
 * separate from the page's other figures, so it can fail or load on its own.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { Card, CardHeader, CardTitle } from "~/ui/card";
import { priceText } from "~/ui/format/prices";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { ClosedSignalsTable } from "../closed-signals-table";

/**
 * PostgreSQL puts nulls first in a descending order, so without nullsFirst: false signals that
 * lack a closing time would take up places among the ten.
 */
const readRecent = (providerId: string) =>
  rowsOf(
    getBackendClient()
      .from("signals")
      .select("id, asset, direction, entry_price, fill_price, exit_price, result, pnl_percentage, closed_at")
      .eq("provider_id", providerId)
      .eq("status", "closed")
      .order("closed_at", { ascending: false, nullsFirst: false })
      .limit(10),
  );

/**
 * The provider's id is part of the key, so the trades of two providers are cached apart.
 */
const recentClosedSignals = (providerId: string) =>
  queryOptions({
    queryKey: ["provider-recent-closed-signals", providerId],
    meta: { shows: ["signals"] },
    queryFn: () => readRecent(providerId),
    // Read at each visit, since signals close by themselves.
    refetchOnMount: "always",
  });

/**
 * The outcome column is retitled and filled with the exit price; a missing price or one of 0 reads
 * "-".
 */
export function RecentTrades({ providerId }: { providerId: string }) {
  return (
    <Card className="overflow-hidden">
      <CardHeader>
        <CardTitle>Recent Trades</CardTitle>
      </CardHeader>
      <QueryView
        query={useQuery(recentClosedSignals(providerId))}
        loading={<Skeleton className="m-3 mt-0 h-80" />}
        failed={{ title: "Couldn't load your recent trades", className: "m-3 mt-0" }}
      >
        {(signals) => (
          <ClosedSignalsTable
            name="Recent trades"
            titles={{ direction: "Type", outcome: "Exit" }}
            signals={signals}
            outcome={({ exit_price: exit }) => (exit ? priceText(exit) : "-")}
            empty="No trade history available yet."
          />
        )}
      </QueryView>
    </Card>
  );
}
