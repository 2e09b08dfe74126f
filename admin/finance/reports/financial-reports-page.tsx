import { useQuery } from "@tanstack/react-query";
import { DollarSign, Repeat, RotateCcw, TrendingUp } from "lucide-react";
import { type ReactNode, useMemo } from "react";
import { ExportButton } from "~/admin/export-button";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { RefreshButton } from "~/admin/refresh-button";
import { shareOf } from "~/admin/share-of";
import { UnreadFigures } from "~/admin/unread-figures";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { type Column, DataTable } from "~/ui/data-table";
import { grouped } from "~/ui/format/counts";
import { shortDollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { TableCard } from "~/ui/table-card";
import { PaymentsSubNav } from "../payments-sub-nav";
import { type FinancialReport, financialReport, reportLines, type Sum, subscriptionPrice } from "./financial-report";
import { PeriodCard } from "./period-card";
import { ReportCharts } from "./report-charts";
import { reportRows } from "./report-rows";

const tiles: Tile<FinancialReport>[] = [
  {
    label: "Gross Revenue",
    icon: DollarSign,
    value: ({ payments }) => payments && shortDollars(payments.volume),
    note: () => "Completed payments",
  },
  {
    label: "Total Refunds",
    icon: RotateCcw,
    value: ({ refunds }) => refunds && shortDollars(refunds.volume),
    note: ({ payments, refunds }) =>
      payments && refunds && `${plainPercent(shareOf(refunds.volume, payments.volume), 1)} of gross revenue`,
  },
  {
    label: "Net Revenue",
    icon: TrendingUp,
    value: ({ payments, refunds }) => payments && refunds && shortDollars(payments.volume - refunds.volume),
    note: () => "After deducting refunds",
  },
  {
    label: "Monthly Recurring",
    icon: Repeat,
    value: ({ recurring }) => recurring && shortDollars(recurring.volume),
    note: ({ recurring }) => recurring && `${grouped(recurring.count)} provider subscriptions at $${subscriptionPrice}`,
  },
];

/** What the whole ledger adds up to. */
export function FinancialReportsPage() {
  const rows = useQuery(reportRows);
  const report = { ...rows, data: useMemo(() => rows.data && financialReport(rows.data), [rows.data]) };
  const { payments, refunds } = rows.data ?? {};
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
            // A part of them would look like all there are.
            lines={payments && refunds ? () => reportLines(payments, refunds) : undefined}
          />
        </>
      }
    >
      <UnreadFigures reads={rows.data ? [rows] : []} />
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
            <ReportCharts report={full} onRetry={rows.refetch} />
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
  /** Null where it couldn't be read. */
  sum: Sum | null;
  /** Of its volume. */
  look?: string;
  sign?: string;
  share: ReactNode;
}

function summaryOf({ payments, refunds, disputes }: FinancialReport): Category[] {
  const share = (part: Sum | null, decimals: number) =>
    part && payments ? plainPercent(shareOf(part.volume, payments.volume), decimals) : "—";
  return [
    { id: "Completed Payments", sum: payments, share: <Badge variant="secondary">100%</Badge> },
    {
      id: "Refunds Processed",
      sum: refunds,
      look: "text-destructive",
      sign: "-",
      share: <Badge variant="destructive">{share(refunds, 1)}</Badge>,
    },
    {
      id: "Disputes",
      sum: disputes,
      look: "text-warning",
      share: <Badge variant="outline">{share(disputes, 2)}</Badge>,
    },
  ];
}

const columns: Column<Category>[] = [
  { head: "Category", cell: ({ id }) => <span className="font-medium text-foreground">{id}</span> },
  { head: "Count", isEnd: true, cell: ({ sum }) => <span className="figure">{sum ? grouped(sum.count) : "—"}</span> },
  {
    head: "Volume",
    isEnd: true,
    cell: ({ sum, look, sign = "" }) => (
      <span className={cn("figure", look)}>{sum ? sign + shortDollars(sum.volume) : "—"}</span>
    ),
  },
  {
    head: "Avg. Amount",
    isEnd: true,
    cell: ({ sum }) => <span className="figure">{sum ? `$${(sum.volume / (sum.count || 1)).toFixed(2)}` : "—"}</span>,
  },
  { head: "% of Total", isEnd: true, cell: ({ share }) => share },
];
