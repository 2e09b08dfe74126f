/*
 * Draws three tabs of charts from two queries that the page owns. The daily and the monthly chart
 * use `course`, while the payment methods use the all-time `sums`, so the tabs cover different
 * spans of time. Each tab wraps its chart in a `QueryView` with the query it needs, which keeps
 * the two reads independent of each other.
 */
import { ChartCard } from "~/admin/chart-card";
import { shareOf } from "~/admin/share-of";
import { LateAreaChart, LateBarChart, LateRingChart } from "~/core/late-charts";
import { shortDollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import type { DayVolume } from "../volume-by-day";
import type { LedgerSums } from "./financial-report";

/**
 * Given to the methods in turn and used again from the start when there are more than five: the
 * sixth has index 5, and 5 % 5 = 0 gives "primary" once more. The remainder stays within the list,
 * so the fallback where it is read mainly satisfies the type.
 */
const methodColors = ["primary", "chart-2", "chart-3", "chart-4", "chart-5"] as const;

/**
 * The part of a query result that the charts need. Naming just these fields lets the page pass
 * what `useQuery` returns, without tying the props to its full type.
 */
interface Read<Data> {
  data: Data | undefined;
  error: unknown;
  refetch: () => unknown;
}

/**
 * `dailyRevenue` holds completed payments only, whereas `revenue` in `months` also includes those
 * with status "success". The two can therefore differ for the same days.
 */
interface ReportChartsProps {
  course: Read<{ dailyRevenue: DayVolume[]; months: { label: string; revenue: number; refunds: number }[] }>;
  sums: Read<LedgerSums>;
}

/**
 * Slices of the ring carry their share in the label: 40 of 100 paid by crypto is written with its
 * 40 percent, measured against the total of the same sums. The monthly chart shortens its axis to
 * thousands, so 1500 becomes "$1.5k", while `shortDollars` writes the values themselves.
 */
export function ReportCharts({ course, sums }: ReportChartsProps) {
  // One placeholder for all three tabs; it fills the chart's frame.
  const loading = <Skeleton className="size-full" />;
  return (
    <Tabs defaultValue="revenue">
      <TabsList>
        <TabsTrigger value="revenue">Revenue Trend</TabsTrigger>
        <TabsTrigger value="breakdown">Payment Methods</TabsTrigger>
        <TabsTrigger value="monthly">Monthly Summary</TabsTrigger>
      </TabsList>
      <TabsContent value="revenue">
        <ChartCard isTall title="Revenue Trend (Last 30 Days)" text="Completed payments by day">
          <QueryView query={course} loading={loading}>
            {({ dailyRevenue }) => (
              <LateAreaChart
                name="Revenue trend"
                points={dailyRevenue}
                series={[{ key: "volume", name: "Revenue", color: "primary" }]}
                write={shortDollars}
                empty=""
              />
            )}
          </QueryView>
        </ChartCard>
      </TabsContent>
      <TabsContent value="breakdown">
        <ChartCard isTall title="Revenue by Payment Method">
          <QueryView query={sums} loading={loading}>
            {({ payments, methods }) => (
              <LateRingChart
                name="Revenue by payment method"
                slices={methods.map(({ name, value }, at) => ({
                  label: `${name} (${plainPercent(shareOf(value, payments.volume))})`,
                  value,
                  text: shortDollars(value),
                  color: methodColors[at % methodColors.length] ?? "primary",
                }))}
                empty="No payment data available"
              />
            )}
          </QueryView>
        </ChartCard>
      </TabsContent>
      <TabsContent value="monthly">
        <ChartCard
          isTall
          title="Monthly Revenue vs Refunds"
          text="Successful and completed payments, and refunds that were paid"
        >
          <QueryView query={course} loading={loading}>
            {({ months }) => (
              <LateBarChart
                name="Monthly revenue and refunds"
                points={months}
                series={[
                  { key: "revenue", name: "Revenue", color: "primary" },
                  { key: "refunds", name: "Refunds", color: "sell" },
                ]}
                write={shortDollars}
                writeTick={(value) => `$${value / 1000}k`}
                empty=""
              />
            )}
          </QueryView>
        </ChartCard>
      </TabsContent>
    </Tabs>
  );
}
