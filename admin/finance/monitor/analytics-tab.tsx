import { useQuery } from "@tanstack/react-query";
import { ChartCard } from "~/admin/chart-card";
import { lastDays } from "~/admin/day-bounds";
import { LateAreaChart, LateRingChart } from "~/core/late-charts";
import { shortDollars } from "~/ui/format/money";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { isPaid, ledgerFigures } from "../ledger-figures";
import type { PaymentTransaction } from "../payment-transactions";
import { type DayVolume, volumeByDay } from "../volume-by-day";

/** What was paid on each of the last thirty calendar days. */
const buildTransactionVolumeSeries = (
  transactions: Pick<PaymentTransaction, "status" | "created_at" | "amount">[],
  now = new Date(),
): DayVolume[] => volumeByDay(transactions.filter(isPaid), lastDays(30, now), "MMM dd");

interface AnalyticsTabProps {
  /** As the backend chose them; days and amounts don't count here. */
  query: { data: PaymentTransaction[] | undefined; error: unknown; refetch: () => unknown };
}

export function AnalyticsTab({ query }: AnalyticsTabProps) {
  const figures = useQuery(ledgerFigures);
  return (
    <div className="grid gap-4 lg:grid-cols-[2fr_1fr]">
      <ChartCard title="Transaction Volume Over Time">
        <QueryView query={query} loading={<Skeleton className="size-full" />}>
          {(transactions) => (
            <LateAreaChart
              name="Transaction volume"
              points={buildTransactionVolumeSeries(transactions)}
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
