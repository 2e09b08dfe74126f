/*
 * Shows staff what memberships and provider subscriptions bring in, as tiles, charts and a table
 * of recent payments. Three queries feed it: recurring revenue, the course of revenue over time,
 * and the newest payments. The picked range is the sole state held here; it goes into the first
 * two queries and into the name of the exported file, while the payments table ignores it. What
 * needs two of the queries at once, such as the churn note and the export, waits until both have
 * data.
 */
import { useQuery } from "@tanstack/react-query";
import { CalendarRange, DollarSign, Receipt, TrendingDown, TrendingUp, Users } from "lucide-react";
import { useState } from "react";
import { Link } from "react-router";
import { AdminPage } from "~/admin/admin-page";
import { ChartCard } from "~/admin/chart-card";
import { ExportButton } from "~/admin/export-button";
import { figureOf } from "~/admin/figure-tiles";
import { PaymentBadge } from "~/admin/finance/monitor/payment-badge";
import { newestRows } from "~/admin/newest-rows";
import { QueryTable } from "~/admin/query-table";
import { RefreshButton } from "~/admin/refresh-button";
import { UnreadFigures } from "~/admin/unread-figures";
import { FilterSelect } from "~/core/filter-select";
import { LateAreaChart, LateBarChart, LateRingChart } from "~/core/late-charts";
import { Badge } from "~/ui/badge";
import { buttonVariants } from "~/ui/button";
import type { Column } from "~/ui/data-table";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { capitalized } from "~/ui/format/capitalized";
import { grouped } from "~/ui/format/counts";
import { dateText } from "~/ui/format/dates";
import { dollars, shortDollars } from "~/ui/format/money";
import { signedPercent } from "~/ui/format/percent";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import type { PaymentTransaction } from "../payment-transactions";
import { averageOf, churnOf, recurringRevenue } from "../recurring-revenue";
import { RecurringTile } from "../recurring-tile";
import { type RevenueRange, rangeDays, revenueCourse } from "./revenue-course";
import { revenueLines } from "./revenue-lines";

/**
 * Pairs of the stored value and the text shown for it. The type refuses a value that `rangeDays`
 * doesn't know, but it doesn't notice one left out, so a range added there must be added here by
 * hand.
 */
const ranges: [RevenueRange, string][] = [
  ["7d", "Last 7 days"],
  ["30d", "Last 30 days"],
  ["90d", "Last 90 days"],
  ["1y", "Last year"],
];

/**
 * Built once, outside the component, because nothing in it depends on the range: picking another
 * range leaves this query as it is.
 */
const recentPayments = newestRows("payment_transactions", ["admin-recent-transactions"], 10);

/** What memberships bring in each month, beside the money that really came. */
export function RevenueAnalyticsPage() {
  // Held in component state, so the page opens with 30 days again after it has been left.
  const [range, setRange] = useState<RevenueRange>("30d");
  // Takes the length in days, so "30d" goes in as 30, whereas `revenueCourse` takes the name of
  // the range itself.
  const recurring = useQuery(recurringRevenue(rangeDays[range]));
  // The range is part of this query's key, so each range is cached on its own and going back to an
  // earlier one finds its data there.
  const course = useQuery(revenueCourse(range));
  const payments = useQuery(recentPayments);
  // `UnreadFigures` gets `recurring` alone because the tiles take their values from it; the charts
  // hand their query to a `QueryView` of their own. The run rate is the monthly total times
  // twelve, so 1,000 a month is written as 12,000. The churn note needs `lapsed` from the course
  // as well as the members from the recurring read. In the monthly chart, subscriptions and churn
  // are counts rather than dollars, which is why they are marked `isRight` and write themselves
  // with `grouped` in place of `dollars`.
  return (
    <AdminPage
      title="Revenue Analytics"
      subtitle="Track subscription revenue and financial metrics"
      icon={DollarSign}
      actions={
        <>
          <CalendarRange aria-hidden className="size-4 text-muted-foreground" />
          <FilterSelect name="Revenue time range" value={range} options={ranges} onChange={setRange} />
          <RefreshButton reads={[recurring, course, payments]} label="Refresh" />
          <ExportButton
            file={`revenue-${range}`}
            isDated
            // Exports nothing until both reads are there: half of the lines would pass for all.
            lines={recurring.data && course.data && revenueLines(recurring.data, course.data)}
          />
        </>
      }
    >
      <UnreadFigures reads={[recurring]} />
      <FigureRow>
        <RecurringTile label="Monthly Recurring Revenue" query={recurring} isHighlighted>
          {recurring.data && <Growth percent={recurring.data.growth} />}
        </RecurringTile>
        <FigureTile
          label="Annual Run Rate"
          icon={TrendingUp}
          value={figureOf(recurring, ({ total }) => dollars(total * 12, 0))}
          note="Projected yearly revenue"
        />
        <FigureTile
          label="Total Subscribers"
          icon={Users}
          value={figureOf(recurring, ({ memberships }) => memberships.payers)}
          note={recurring.data && `+${grouped(recurring.data.subscriptions.payers)} provider subs`}
        />
        <FigureTile
          label="Avg Revenue Per User"
          icon={Receipt}
          value={figureOf(recurring, (revenue) => dollars(averageOf(revenue)))}
          note={recurring.data && course.data && `${churnOf(recurring.data, course.data.lapsed)}% monthly churn`}
        />
      </FigureRow>
      <div className="grid gap-4 lg:grid-cols-[2fr_1fr]">
        <ChartCard title="Revenue Trend" text="Daily revenue over time, of completed payments">
          <QueryView query={course} loading={<Skeleton className="size-full" />}>
            {({ revenueByDay }) => (
              <LateAreaChart
                name="Revenue trend"
                points={revenueByDay}
                series={[{ key: "volume", name: "Revenue", color: "primary" }]}
                write={dollars}
                writeTick={shortDollars}
                empty=""
              />
            )}
          </QueryView>
        </ChartCard>
        <ChartCard title="Subscription Tiers" text="Distribution by plan">
          <QueryView query={recurring} loading={<Skeleton className="size-full" />}>
            {({ tiers }) => (
              <LateRingChart
                name="Subscription tiers"
                slices={tiers.map(({ source, payers, amount }, at) => ({
                  label: capitalized(source),
                  value: payers,
                  text: `${grouped(payers)} users (${dollars(amount)}/mo)`,
                  color: tierColors[at % tierColors.length] ?? "primary",
                }))}
                empty="Nobody is subscribed."
              />
            )}
          </QueryView>
        </ChartCard>
      </div>
      <ChartCard title="Monthly Performance" text="Revenue, new subscriptions, and churn over the past 6 months">
        <QueryView query={course} loading={<Skeleton className="size-full" />}>
          {({ monthlyData }) => (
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
          )}
        </QueryView>
      </ChartCard>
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

/**
 * Its caller renders it only once the recurring read has data, so `percent` is a real number here
 * and a growth of zero is still shown.
 */
function Growth({ percent }: { percent: number }) {
  const text = signedPercent(percent, 1);
  // The sign is taken from the written text, not from the number, so that colour and icon agree
  // with what is read after rounding to one decimal. This relies on `signedPercent` starting a
  // loss with a plain hyphen: with another minus character, losses would appear as successes.
  const isLess = text.startsWith("-");
  // Needs a capital letter, since JSX takes a lower-case tag for an HTML element.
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

/**
 * Colours go to the tiers by position and start over when they run out: a fifth tier has index 4,
 * and 4 % 4 is 0, so it is "primary" again. Being read only while the component renders, this
 * constant may stand below it.
 */
const tierColors = ["primary", "buy", "warning", "forex"] as const;

/**
 * Kept outside the component, so the table gets the same array at every render. The identifier is
 * cut to its first eight characters, which is enough to recognise a row but not to look one up. A
 * payment method that is null or empty is written as "Payment".
 */
const columns: Column<PaymentTransaction>[] = [
  { head: "Transaction ID", cell: ({ id }) => <span className="font-mono">{id.slice(0, 8)}...</span> },
  { head: "Type", cell: ({ payment_method }) => <Badge variant="outline">{payment_method || "Payment"}</Badge> },
  { head: "Amount", cell: ({ amount }) => <span className="figure font-semibold">{dollars(amount)}</span> },
  {
    head: "Status",
    cell: ({ status }) => <PaymentBadge status={status} isAsStored />,
  },
  { head: "Date", cell: ({ created_at }) => dateText(created_at, "MMM d, yyyy HH:mm") },
];
