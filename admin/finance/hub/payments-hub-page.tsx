/*
 * Draws the payment dashboard from four separate reads: the waiting queues, the whole ledger, the
 * recurring revenue and the daily trend. The queue read feeds the most places, namely a tile at
 * the top, the counts on the quick actions, the queue cards and the crypto tiles. The ledger read
 * supplies total volume, success rate and the ring chart. All four are handed to the page's frame
 * for refreshing, and nothing on this page changes data itself.
 */
import { useQuery } from "@tanstack/react-query";
import {
  CircleCheck,
  DollarSign,
  FileText,
  List,
  RefreshCcw,
  RotateCcw,
  ScanSearch,
  TrendingUp,
  TriangleAlert,
  Users,
} from "lucide-react";
import { Link } from "react-router";
import { ChartCard } from "~/admin/chart-card";
import { CountBadge } from "~/admin/count-badge";
import { FigureTiles, figureOf, type Tile } from "~/admin/figure-tiles";
import { QuickActions } from "~/admin/quick-actions";
import { UnreadFigures } from "~/admin/unread-figures";
import { LateAreaChart, LateRingChart } from "~/core/late-charts";
import { Badge } from "~/ui/badge";
import { buttonVariants } from "~/ui/button";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { grouped } from "~/ui/format/counts";
import { dollars, shortDollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { TableCard } from "~/ui/table-card";
import { ledgerFigures } from "../ledger-figures";
import { PaymentsSubNav } from "../payments-sub-nav";
import { recurringRevenue } from "../recurring-revenue";
import { RecurringTile } from "../recurring-tile";
import { hubFigures, type PaymentAdminStats, revenueTrend } from "./hub-reads";
import { QueueCards } from "./queue-cards";

/**
 * These tiles take their numbers from the queue figures, where the total covers crypto payments of
 * any status. Rejected ones are in it too, so pending and confirmed needn't add up to the total.
 */
const cryptoTiles: Tile<PaymentAdminStats>[] = [
  { label: "Total Payments", value: ({ crypto }) => crypto.total },
  { label: "Pending Verification", value: ({ crypto }) => crypto.pending, look: () => "text-warning" },
  { label: "Confirmed", value: ({ crypto }) => crypto.confirmed, look: () => "text-success" },
];

/** How payments are doing, and where somebody has to look. */
export function PaymentsHubPage() {
  // Pending Actions adds open refunds, open disputes and new fraud alerts from this read. Its
  // badges name fraud and disputes alone: with 3 refunds, 1 dispute and 2 alerts the tile says 6,
  // and the badges account for 3 of them. Recovery and crypto payments aren't part of the sum.
  const queues = useQuery(hubFigures);
  // Total Volume includes failed payments, whereas the trend below sums paid ones, so the two can
  // differ even when all payments fall within the last 30 days. The success rate is a share of the
  // number of payments and not of their amounts, as its note with the two counts shows.
  const ledger = useQuery(ledgerFigures);
  // Unlike the other three, these options come from a function and have to be called for.
  const recurring = useQuery(recurringRevenue());
  // Isn't among the reads given to UnreadFigures, because it fills no tile. Its chart sits in a
  // QueryView of its own.
  const trend = useQuery(revenueTrend);
  // Undefined until the queues have been read. The quick actions then get no count, which differs
  // from a count of 0, and the Pending Actions tile has no badges yet.
  const waiting = queues.data;
  // The tiles take their values through figureOf and the charts go through QueryView, so one slow
  // read doesn't hold up the rest of the page. A new read has to join the refresh list, and also
  // UnreadFigures if a tile depends on it.
  return (
    <PaymentsSubNav
      title="Payment Dashboard"
      description="Overview of all payment operations and metrics"
      active="dashboard"
      refresh={[queues, ledger, recurring, trend]}
    >
      <UnreadFigures reads={[queues, ledger, recurring]} />
      <FigureRow>
        <FigureTile
          label="Total Volume"
          icon={DollarSign}
          value={figureOf(ledger, ({ totalVolume }) => dollars(totalVolume, 0))}
          note={
            <>
              <Badge variant="success">
                <TrendingUp aria-hidden className="size-3" /> All Time
              </Badge>
              <span className="block">All payments, also failed ones</span>
            </>
          }
        />
        <RecurringTile label="MRR" query={recurring} />
        <FigureTile
          label="Success Rate"
          icon={CircleCheck}
          value={figureOf(ledger, ({ successRate }) => plainPercent(successRate, 1))}
          note={
            ledger.data &&
            `${grouped(ledger.data.statusBreakdown.success)} / ${grouped(ledger.data.total)} transactions`
          }
        />
        <FigureTile
          label="Pending Actions"
          icon={TriangleAlert}
          value={figureOf(queues, ({ refunds, disputes, fraud }) => refunds.open + disputes.open + fraud.new)}
          note={
            waiting && (
              <span className="flex flex-wrap gap-1">
                <CountBadge count={waiting.fraud.new} of="fraud" />
                <CountBadge count={waiting.disputes.open} variant="warning" of="disputes" />
              </span>
            )
          }
        />
      </FigureRow>
      <QuickActions
        className="lg:grid-cols-6"
        actions={[
          { label: "View Transactions", icon: List, to: "/admin/transaction-monitoring" },
          { label: "Process Refunds", icon: RotateCcw, to: "/admin/refunds", count: waiting?.refunds.open },
          { label: "Review Fraud", icon: ScanSearch, to: "/admin/fraud", count: waiting?.fraud.new },
          {
            label: "Payment Recovery",
            icon: RefreshCcw,
            to: "/admin/payment-recovery",
            count: waiting?.recovery.pending,
          },
          { label: "Subscriptions", icon: Users, to: "/admin/subscriptions" },
          { label: "Financial Reports", icon: FileText, to: "/admin/financial-reports" },
        ]}
      />
      <div className="grid gap-4 lg:grid-cols-[2fr_1fr]">
        <ChartCard
          title="Revenue Trend (30 Days)"
          text="Daily transaction volume, of successful and completed payments"
        >
          <QueryView query={trend} loading={<Skeleton className="size-full" />}>
            {(points) => (
              <LateAreaChart
                name="Revenue trend"
                points={points}
                series={[{ key: "volume", name: "Revenue", color: "primary" }]}
                write={dollars}
                writeTick={shortDollars}
                empty=""
              />
            )}
          </QueryView>
        </ChartCard>
        <ChartCard title="Transaction Status" text="Distribution by status">
          <QueryView query={ledger} loading={<Skeleton className="size-full" />}>
            {({ statusBreakdown: { success, failed, pending, refunded } }) => (
              <LateRingChart
                name="Transaction status"
                slices={[
                  { label: "Successful", value: success, color: "buy" },
                  { label: "Failed", value: failed, color: "sell" },
                  { label: "Pending", value: pending, color: "warning" },
                  { label: "Refunded", value: refunded, color: "forex" },
                ]}
                empty=""
              />
            )}
          </QueryView>
        </ChartCard>
      </div>
      <QueueCards query={queues} />
      <TableCard
        title="Crypto Payments"
        text="Cryptocurrency payment status"
        actions={
          <Link to="/admin/transaction-monitoring" className={buttonVariants({ variant: "outline" })}>
            View All
          </Link>
        }
      >
        <FigureTiles query={queues} tiles={cryptoTiles} className="grid-cols-3 p-3 pt-0" />
      </TableCard>
    </PaymentsSubNav>
  );
}
