/*
 * Draws two charts: an area chart of the paid volume per day and a ring of the ledger's status
 * breakdown. The filters reach only the volume, since ledgerFigures takes none of them, so the
 * ring stays the same whatever is chosen. Each chart has its own query and its own QueryView, so
 * one can be shown while the other still loads.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { ChartCard } from "~/admin/chart-card";
import { lastDays } from "~/admin/day-bounds";
import { containing } from "~/core/backend/rows";
import { LateAreaChart, LateRingChart } from "~/core/late-charts";
import { shortDollars } from "~/ui/format/money";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { isPaid, ledgerFigures, paidStatuses } from "../ledger-figures";
import { sumMoney } from "../sum-money";
import { volumeByDay } from "../volume-by-day";
import type { TransactionFilterState } from "./transaction-choice";

/**
 * What was paid on each of the last 30 calendar days, for the chosen status, method and search. The chosen days and
 * amounts don't apply here.
 */
const transactionVolume = ({ status, method, search }: TransactionFilterState) =>
  queryOptions({
    queryKey: ["transaction-volume", status, method, search],
    meta: { shows: ["payment_transactions"] },
    queryFn: async () => {
      // The first day bounds the sum and the same list is given to volumeByDay, so the query and
      // the chart cover the same days even when midnight passes while the sum loads.
      const days = lastDays(30);
      // With "all", or a status that isPaid accepts, all paid statuses are summed rather than just
      // the chosen one. A status that it refuses leaves an empty list. "all" as the method and an
      // empty search become undefined, so neither is searched for as a text.
      const paid = await sumMoney(["payment_transactions"], {
        by: "day",
        since: days[0],
        statuses: status === "all" || isPaid({ status }) ? paidStatuses : [],
        method: method === "all" ? undefined : method,
        named: search ? containing(search) : undefined,
      });
      return volumeByDay(paid, days, "MMM dd");
    },
    refetchOnMount: "always",
  });

export function AnalyticsTab({ filters }: { filters: TransactionFilterState }) {
  // Status, method and search are part of the query key, so changing one of them starts another
  // query. A change of only the days or amounts keeps the key.
  const volume = useQuery(transactionVolume(filters));
  const figures = useQuery(ledgerFigures);
  return (
    <div className="grid gap-4 lg:grid-cols-[2fr_1fr]">
      <ChartCard title="Transaction Volume Over Time">
        <QueryView query={volume} loading={<Skeleton className="size-full" />}>
          {(points) => (
            <LateAreaChart
              name="Transaction volume"
              points={points}
              series={[{ key: "volume", name: "Volume", color: "primary" }]}
              write={shortDollars}
              empty=""
            />
          )}
        </QueryView>
      </ChartCard>
      <ChartCard title="Status Breakdown">
        <QueryView query={figures} loading={<Skeleton className="size-full" />}>
          {({ statusBreakdown: { success, failed, pending, refunded } }) => (
            <LateRingChart
              name="Status breakdown"
              slices={[
                { label: "Success", value: success, color: "buy" },
                { label: "Failed", value: failed, color: "sell" },
                { label: "Pending", value: pending, color: "warning" },
                { label: "Refunded", value: refunded, color: "primary" },
              ]}
              empty=""
            />
          )}
        </QueryView>
      </ChartCard>
    </div>
  );
}
