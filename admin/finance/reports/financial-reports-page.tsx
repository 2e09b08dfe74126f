/*
 * Puts together the reports page: a card for a chosen period, the all-time figures, the charts and
 * a summary table. The all-time sums are read once and shared by the tiles, the payment method
 * chart and the table, so these agree with each other. The period card runs a query of its own.
 * The CSV export reads the ledger rows separately and includes every status, so its lines can add
 * up to something other than the completed amounts shown here.
 */
import { useQuery } from "@tanstack/react-query";
import { DollarSign, RotateCcw, TrendingUp } from "lucide-react";
import type { ReactNode } from "react";
import { ExportButton } from "~/admin/export-button";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { RefreshButton } from "~/admin/refresh-button";
import { shareOf } from "~/admin/share-of";
import { UnreadFigures } from "~/admin/unread-figures";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { type Column, DataTable, LoadingTable } from "~/ui/data-table";
import { grouped } from "~/ui/format/counts";
import { dollars, shortDollars } from "~/ui/format/money";
import { plainPercent } from "~/ui/format/percent";
import { QueryView } from "~/ui/query-view";
import { TableCard } from "~/ui/table-card";
import { PaymentsSubNav } from "../payments-sub-nav";
import { recurringRevenue } from "../recurring-revenue";
import { RecurringTile } from "../recurring-tile";
import { type LedgerSums, ledgerReport, reportCourse, type Sum } from "./financial-report";
import { PeriodCard } from "./period-card";
import { ReportCharts } from "./report-charts";
import { readReportLines } from "./report-lines";

/**
 * The all-time figures, all made from one `LedgerSums`. Only completed payments and refunds enter
 * them, because `ledgerSums` has already filtered the rest out.
 */
const tiles: Tile<LedgerSums>[] = [
  {
    label: "Gross Revenue",
    icon: DollarSign,
    value: ({ payments }) => shortDollars(payments.volume),
    note: () => "Completed payments",
  },
  {
    label: "Total Refunds",
    icon: RotateCcw,
    value: ({ refunds }) => shortDollars(refunds.volume),
    // The share is taken by volume and not by number: refunds of 25 beside payments of 100 are a
    // quarter, however many entries there were.
    note: ({ payments, refunds }) => `${plainPercent(shareOf(refunds.volume, payments.volume), 1)} of gross revenue`,
  },
  {
    label: "Net Revenue",
    icon: TrendingUp,
    // With payments of 100 and refunds of 25 this is 75. Disputes aren't subtracted; they appear
    // in the summary table only. The result is negative when more was refunded than came in.
    value: ({ payments, refunds }) => shortDollars(payments.volume - refunds.volume),
    note: () => "After deducting refunds",
  },
];

/** What the whole ledger adds up to. */
export function FinancialReportsPage() {
  // Called without days, so both ends are open and the whole ledger is summed.
  const sums = useQuery(ledgerReport());
  // Has its own key and ranges, 30 days and six months, and feeds two of the three charts.
  const course = useQuery(reportCourse);
  const recurring = useQuery(recurringRevenue());
  return (
    <PaymentsSubNav
      title="Financial Reports"
      description="Generate and export comprehensive financial reports"
      note="Nothing enters disputes yet."
      active="reports"
      actions={
        <>
          <RefreshButton reads={[sums, course, recurring]} />
          <ExportButton file="financial-report" isDated label="Export CSV" lines={readReportLines} />
        </>
      }
    >
      <UnreadFigures reads={[sums, recurring]} />
      <PeriodCard />
      <section aria-labelledby="whole-ledger" className="flex flex-col gap-2">
        <h2 id="whole-ledger" className="text-sm font-semibold text-foreground">
          All Time
        </h2>
        <FigureTiles query={sums} tiles={tiles}>
          <RecurringTile label="Monthly Recurring" query={recurring} />
        </FigureTiles>
      </section>
      <ReportCharts course={course} sums={sums} />
      <TableCard title="Transaction Summary">
        <QueryView
          query={sums}
          loading={<LoadingTable name="summary" columns={columns} />}
          failed={{ className: "m-3 mt-0" }}
        >
          {(all) => <DataTable name="Financial summary by category" rows={summaryOf(all)} columns={columns} />}
        </QueryView>
      </TableCard>
    </PaymentsSubNav>
  );
}

/**
 * One row of the summary table. `id` is also the text of the first column, so it must be both
 * unique and readable.
 */
interface Category {
  id: string;
  sum: Sum;
  /** The classes of its volume. */
  look?: string;
  /**
   * Written before the formatted volume. The volume itself stays positive, so the average and the
   * share are worked out without a minus.
   */
  sign?: string;
  /**
   * A finished badge and not a number, because its variant differs from row to row.
   */
  share: ReactNode;
}

/**
 * Turns the sums into three fixed rows, in the order in which the table lists them.
 */
function summaryOf({ payments, refunds, disputes }: LedgerSums): Category[] {
  // Every share is measured against the volume of completed payments. Refunds of 25 and disputes
  // of 12.5 beside payments of 100 are a quarter and an eighth. The rows are therefore no parts of
  // one whole and needn't add up to 100%; the payments' own row is the measure and has its 100%
  // written out.
  const share = (part: Sum, decimals: number) => plainPercent(shareOf(part.volume, payments.volume), decimals);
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

/**
 * Used by the table and by its loading placeholder alike, so the headings stay in place when the
 * data arrives.
 */
const columns: Column<Category>[] = [
  { head: "Category", cell: ({ id }) => <span className="font-medium text-foreground">{id}</span> },
  { head: "Count", isEnd: true, cell: ({ sum }) => <span className="figure">{grouped(sum.count)}</span> },
  {
    head: "Volume",
    isEnd: true,
    // A row without a sign gets an empty one, as undefined would otherwise be written out as text.
    cell: ({ sum, look, sign = "" }) => <span className={cn("figure", look)}>{sign + shortDollars(sum.volume)}</span>,
  },
  {
    head: "Avg. Amount",
    isEnd: true,
    // A category without entries is divided by 1 and gives 0, where 0 / 0 would be NaN. Three
    // payments of 100 together give about 33.33.
    cell: ({ sum }) => <span className="figure">{dollars(sum.volume / (sum.count || 1))}</span>,
  },
  { head: "% of Total", isEnd: true, cell: ({ share }) => share },
];
