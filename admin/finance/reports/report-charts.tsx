import { ChartCard } from "~/admin/chart-card";
import { totalOf } from "~/admin/total-of";
import { LateAreaChart, LateBarChart, LateRingChart } from "~/core/late-charts";
import { ErrorPanel } from "~/ui/error-panel";
import { shortDollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import type { FinancialReport } from "./financial-report";

const methodColors = ["primary", "chart-2", "chart-3", "chart-4", "chart-5"] as const;

interface ReportChartsProps {
  report: FinancialReport;
  onRetry: () => unknown;
}

export function ReportCharts({ report: { paid, months }, onRetry }: ReportChartsProps) {
  const total = totalOf(paid?.methods ?? [], ({ value }) => value);
  const unread = <ErrorPanel onRetry={onRetry} />;
  return (
    <Tabs defaultValue="revenue">
      <TabsList>
        <TabsTrigger value="revenue">Revenue Trend</TabsTrigger>
        <TabsTrigger value="breakdown">Payment Methods</TabsTrigger>
        <TabsTrigger value="monthly">Monthly Summary</TabsTrigger>
      </TabsList>
      <TabsContent value="revenue">
        <ChartCard isTall title="Revenue Trend (Last 30 Days)" text="Completed payments by day">
          {paid ? (
            <LateAreaChart
              name="Revenue trend"
              points={paid.dailyRevenue}
              series={[{ key: "volume", name: "Revenue", color: "primary" }]}
              write={shortDollars}
              empty=""
            />
          ) : (
            unread
          )}
        </ChartCard>
      </TabsContent>
      <TabsContent value="breakdown">
        <ChartCard isTall title="Revenue by Payment Method">
          {paid ? (
            <LateRingChart
              name="Revenue by payment method"
              slices={paid.methods.map(({ name, value }, at) => ({
                label: `${name} (${plainPercent(total && (value / total) * 100)})`,
                value,
                text: shortDollars(value),
                color: methodColors[at % methodColors.length] ?? "primary",
              }))}
              empty="No payment data available"
            />
          ) : (
            unread
          )}
        </ChartCard>
      </TabsContent>
      <TabsContent value="monthly">
        <ChartCard
          isTall
          title="Monthly Revenue vs Refunds"
          text="Successful and completed payments, and refunds that were paid"
        >
          {months ? (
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
          ) : (
            unread
          )}
        </ChartCard>
      </TabsContent>
    </Tabs>
  );
}
