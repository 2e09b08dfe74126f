import { useQuery } from "@tanstack/react-query";
import { DollarSign, Repeat, RotateCcw, TrendingUp } from "lucide-react";
import { type ReactNode, useMemo } from "react";
import { ExportButton } from "~/admin/export-button";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { RefreshButton } from "~/admin/refresh-button";
import { shareOf } from "~/admin/share-of";
import { Badge } from "~/ui/badge";
import { type Column, DataTable } from "~/ui/data-table";
import { grouped } from "~/ui/format/counts";
import { shortDollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { TableCard } from "~/ui/table-card";
import { PaymentsSubNav } from "../payments-sub-nav";
import { type FinancialReport, financialReport, reportLines } from "./financial-report";
import { PeriodCard } from "./period-card";
import { ReportCharts } from "./report-charts";
import { reportRows } from "./report-rows";

const tiles: Tile<FinancialReport>[] = [
  {
    label: "Gross Revenue",
    icon: DollarSign,
    value: ({ payments }) => shortDollars(payments.volume),
    note: () => "Based on current period data",
  },
  {
    label: "Total Refunds",
    icon: RotateCcw,
    value: ({ refunds }) => shortDollars(refunds.volume),
    note: ({ payments, refunds }) => `${plainPercent(shareOf(refunds.volume, payments.volume), 1)} of gross revenue`,
  },
  {
    label: "Net Revenue",
    icon: TrendingUp,
    value: ({ payments, refunds }) => shortDollars(payments.volume - refunds.volume),
    note: () => "After deducting refunds",
  },
  {
    label: "Monthly Recurring",
    icon: Repeat,
    value: ({ monthlyRecurring }) => shortDollars(monthlyRecurring),
    note: ({ subscriptions }) => `${grouped(subscriptions)} active subscriptions`,
  },
];

/** What the whole ledger adds up to. */
export function FinancialReportsPage() {
  const rows = useQuery(reportRows);
  const report = { ...rows, data: useMemo(() => rows.data && financialReport(rows.data), [rows.data]) };
  return (
    <PaymentsSubNav
      title="Financial Reports"
      description="Generate and export comprehensive financial reports"
      active="reports"
      actions={
        <>
          <RefreshButton reads={[rows]} />
          <ExportButton
            file="financial-report"
            isDated
            label="Export CSV"
            lines={rows.data && (() => reportLines(rows.data))}
          />
        </>
      }
    >
      <PeriodCard query={rows} />
      <section aria-labelledby="whole-ledger" className="flex flex-col gap-2">
        <h2 id="whole-ledger" className="text-sm font-semibold text-foreground">
          All Time
        </h2>
        <FigureTiles query={report} tiles={tiles} />
      </section>
      <QueryView query={report} loading={<Skeleton className="h-100" />}>
        {(full) => (
          <>
            <ReportCharts {...full} />
            <TableCard title="Transaction Summary">
              <DataTable name="Financial summary by category" rows={summaryOf(full)} columns={columns} />
            </TableCard>
          </>
        )}
      </QueryView>
    </PaymentsSubNav>
  );
}

interface Category {
  id: string;
  count: number;
  volume: ReactNode;
  average: number;
  share: ReactNode;
}

const summaryOf = ({ payments, refunds, disputes }: FinancialReport): Category[] => [
  {
    id: "Completed Payments",
    count: payments.count,
    volume: shortDollars(payments.volume),
    average: payments.volume / (payments.count || 1),
    share: <Badge variant="secondary">100%</Badge>,
  },
  {
    id: "Refunds Processed",
    count: refunds.count,
    volume: <span className="text-destructive">-{shortDollars(refunds.volume)}</span>,
    average: refunds.volume / (refunds.count || 1),
    share: <Badge variant="destructive">{plainPercent(shareOf(refunds.volume, payments.volume), 1)}</Badge>,
  },
  {
    id: "Disputes",
    count: disputes.count,
    volume: <span className="text-warning">{shortDollars(disputes.volume)}</span>,
    average: disputes.volume / (disputes.count || 1),
    share: <Badge variant="outline">{plainPercent(shareOf(disputes.volume, payments.volume), 2)}</Badge>,
  },
];

const columns: Column<Category>[] = [
  { head: "Category", cell: ({ id }) => <span className="font-medium text-foreground">{id}</span> },
  { head: "Count", isEnd: true, cell: ({ count }) => <span className="figure">{grouped(count)}</span> },
  { head: "Volume", isEnd: true, cell: ({ volume }) => <span className="figure">{volume}</span> },
  { head: "Avg. Amount", isEnd: true, cell: ({ average }) => <span className="figure">${average.toFixed(2)}</span> },
  { head: "% of Total", isEnd: true, cell: ({ share }) => share },
];
