import { useQuery } from "@tanstack/react-query";
import { CalendarRange, DollarSign, Receipt, TrendingDown, TrendingUp, Users } from "lucide-react";
import { useState } from "react";
import { Link } from "react-router";
import { AdminPage } from "~/admin/admin-page";
import { ChartCard } from "~/admin/chart-card";
import { ExportButton } from "~/admin/export-button";
import { figureOf } from "~/admin/figure-tiles";
import { newestRows } from "~/admin/newest-rows";
import { QueryTable } from "~/admin/query-table";
import { RefreshButton } from "~/admin/refresh-button";
import { UnreadFigures } from "~/admin/unread-figures";
import { FilterSelect } from "~/core/filter-select";
import { LateAreaChart, LateBarChart, LateRingChart } from "~/core/late-charts";
import { Badge } from "~/ui/badge";
import { buttonVariants } from "~/ui/button";
import type { Column } from "~/ui/data-table";
import { ErrorPanel } from "~/ui/error-panel";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { grouped } from "~/ui/format/counts";
import { dateText } from "~/ui/format/dates";
import { dollars, shortDollars } from "~/ui/format/money";
import { signedPercent } from "~/ui/format/percent";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { StatusBadge } from "~/ui/status-badge";
import type { PaymentTransaction } from "../payment-transactions";
import { revenueLines } from "./revenue-lines";
import { isWhole, mrrNote, type RevenueMetrics, type RevenueRange, revenueOf } from "./revenue-metrics";

const ranges: [RevenueRange, string][] = [
  ["7d", "Last 7 days"],
  ["30d", "Last 30 days"],
  ["90d", "Last 90 days"],
  ["1y", "Last year"],
];

const money = (amount: number | null, decimals?: number) => (amount === null ? null : dollars(amount, decimals));

const recentPayments = newestRows("payment_transactions", ["admin-recent-transactions"], 10);

/** What memberships bring in each month, beside the money that really came. */
export function RevenueAnalyticsPage() {
  const [range, setRange] = useState<RevenueRange>("30d");
  const metrics = useQuery(revenueOf(range));
  const payments = useQuery(recentPayments);
  const { providerSubscribers, churnRate } = metrics.data ?? {};
  return (
    <AdminPage
      title="Revenue Analytics"
      subtitle="Track subscription revenue and financial metrics"
      icon={DollarSign}
      actions={
        <>
          <CalendarRange aria-hidden className="size-4 text-muted-foreground" />
          <FilterSelect name="Revenue time range" value={range} options={ranges} onChange={setRange} />
          <RefreshButton reads={[metrics]} label="Refresh" />
          <ExportButton
            file={`revenue-${range}`}
            isDated
            // A part of them would look like all there are.
            lines={metrics.data && isWhole(metrics.data) ? revenueLines(metrics.data) : undefined}
          />
        </>
      }
    >
      <UnreadFigures reads={metrics.data ? [metrics] : []} />
      <FigureRow>
        <FigureTile
          label="Monthly Recurring Revenue"
          icon={DollarSign}
          isHighlighted
          value={figureOf(metrics, ({ mrr }) => money(mrr))}
          note={
            metrics.data && (
              <>
                {metrics.data.mrrGrowth !== null && <Growth percent={metrics.data.mrrGrowth} />}
                {mrrNote}
              </>
            )
          }
        />
        <FigureTile
          label="Annual Run Rate"
          icon={TrendingUp}
          value={figureOf(metrics, ({ arr }) => money(arr, 0))}
          note="Projected yearly revenue"
        />
        <FigureTile
          label="Total Subscribers"
          icon={Users}
          value={figureOf(metrics, ({ totalSubscribers }) => totalSubscribers)}
          note={typeof providerSubscribers === "number" && `+${grouped(providerSubscribers)} provider subs`}
        />
        <FigureTile
          label="Avg Revenue Per User"
          icon={Receipt}
          value={figureOf(metrics, ({ avgRevenuePerUser }) => money(avgRevenuePerUser))}
          note={typeof churnRate === "number" && `${churnRate}% monthly churn`}
        />
      </FigureRow>
      <QueryView query={metrics} loading={<Skeleton className="h-248 lg:h-164" />}>
        {(read) => <RevenueCharts metrics={read} onRetry={metrics.refetch} />}
      </QueryView>
      <QueryTable
        title="Recent Transactions"
        text="Latest payment activity"
        name="Revenue transactions"
        actions={
          <Link to="/admin/transaction-monitoring" className={buttonVariants({ variant: "outline" })}>
            View All
          </Link>
        }
        query={payments}
        columns={columns}
        empty={{ icon: Receipt, title: "No recent transactions" }}
      />
    </AdminPage>
  );
}

function Growth({ percent }: { percent: number }) {
  const text = signedPercent(percent, 1);
  const isLess = text.startsWith("-");
  const Icon = isLess ? TrendingDown : TrendingUp;
  return (
    <span className="flex flex-wrap items-center gap-1">
      <Badge variant={isLess ? "destructive" : "success"} className="py-0">
        <Icon aria-hidden className="size-3" /> {text}
      </Badge>
      vs last period
    </span>
  );
}

const tierColors = ["primary", "buy", "warning", "forex"] as const;

interface RevenueChartsProps {
  metrics: RevenueMetrics;
  onRetry: () => unknown;
}

function RevenueCharts({ metrics: { revenueByDay, tierBreakdown, monthlyData }, onRetry }: RevenueChartsProps) {
  const unread = <ErrorPanel onRetry={onRetry} />;
  return (
    <>
      <div className="grid gap-4 lg:grid-cols-[2fr_1fr]">
        <ChartCard title="Revenue Trend" text="Completed payments by day">
          {revenueByDay ? (
            <LateAreaChart
              name="Revenue trend"
              points={revenueByDay}
              series={[{ key: "volume", name: "Revenue", color: "primary" }]}
              write={dollars}
              writeTick={shortDollars}
              empty=""
            />
          ) : (
            unread
          )}
        </ChartCard>
        <ChartCard title="Subscription Tiers" text="Distribution by plan">
          {tierBreakdown ? (
            <LateRingChart
              name="Subscription tiers"
              slices={tierBreakdown.map(({ name, value, revenue }, at) => ({
                label: name,
                value,
                text: `${grouped(value)} users (${dollars(revenue)}/mo)`,
                color: tierColors[at % tierColors.length] ?? "primary",
              }))}
              empty="Nobody is subscribed."
            />
          ) : (
            unread
          )}
        </ChartCard>
      </div>
      <ChartCard title="Monthly Performance" text="Revenue, new subscriptions, and churn over the past 6 months">
        {monthlyData ? (
          <LateBarChart
            name="Monthly performance"
            points={monthlyData}
            series={[
              { key: "revenue", name: "Revenue", color: "primary" },
              { key: "newSubs", name: "New Subs", color: "buy", isRight: true, write: grouped },
              { key: "churned", name: "Churned", color: "sell", isRight: true, write: grouped },
            ]}
            write={dollars}
            writeTick={shortDollars}
            empty=""
          />
        ) : (
          unread
        )}
      </ChartCard>
    </>
  );
}

const columns: Column<PaymentTransaction>[] = [
  { head: "Transaction ID", cell: ({ id }) => <span className="font-mono">{id.slice(0, 8)}...</span> },
  { head: "Type", cell: ({ payment_method }) => <Badge variant="outline">{payment_method || "Payment"}</Badge> },
  { head: "Amount", cell: ({ amount }) => <span className="figure font-semibold">{dollars(amount)}</span> },
  {
    head: "Status",
    cell: ({ status }) => (
      <StatusBadge
        status={status}
        looks={{
          success: ["success", "default"],
          completed: ["completed", "default"],
          pending: ["pending", "secondary"],
        }}
        otherwise="destructive"
      />
    ),
  },
  { head: "Date", cell: ({ created_at }) => dateText(created_at, "MMM d, yyyy HH:mm") },
];
