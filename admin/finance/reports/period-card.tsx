/*
 * Shows revenue, refunds, net and disputes for a period picked from a list or set by two dates.
 * The chosen period becomes a pair of days, and these go to `ledgerReport`, whose key follows
 * them, so each new range is a query of its own. The figures are built by the same `ledgerSums`
 * rules as the all-time ones on the page.
 */
import { useQuery } from "@tanstack/react-query";
import { CalendarRange } from "lucide-react";
import { useState } from "react";
import { DayChoice } from "~/admin/day-choice";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { FilterSelect } from "~/core/filter-select";
import { rightNow } from "~/ui/clock";
import { counted } from "~/ui/format/counts";
import { fullDay } from "~/ui/format/dates";
import { shortDollars } from "~/ui/format/money";
import { TableCard } from "~/ui/table-card";
import { type LedgerSums, ledgerReport } from "./financial-report";
import { type Days, periodUpTo, type ReportPeriod, reportPeriods } from "./report-period";

/**
 * The notes give the number of entries behind each volume, except for "Net", which has none of its
 * own.
 */
const tiles: Tile<LedgerSums>[] = [
  {
    label: "Revenue",
    value: ({ payments }) => shortDollars(payments.volume),
    note: ({ payments }) => counted(payments.count, "payment"),
  },
  {
    label: "Refunds",
    value: ({ refunds }) => shortDollars(refunds.volume),
    note: ({ refunds }) => counted(refunds.count, "refund"),
  },
  {
    label: "Net",
    // Both sums are limited to the same period, so a refund lowers the net of the period it falls
    // in, even when its payment belongs to an earlier one. Disputes stay out.
    value: ({ payments, refunds }) => shortDollars(payments.volume - refunds.volume),
    note: () => "After refunds",
  },
  {
    label: "Disputes",
    value: ({ disputes }) => shortDollars(disputes.volume),
    note: ({ disputes }) => counted(disputes.count, "dispute"),
  },
];

/** What came in and went out in a period that the reader chooses. */
export function PeriodCard() {
  const [period, setPeriod] = useState<ReportPeriod>("this_month");
  // Kept apart from the period, so the chosen dates are still there after switching to another
  // period and back.
  const [own, setOwn] = useState<Days>({});
  // Serves as the end of the preset periods and as the latest day on offer in both pickers.
  const today = rightNow();
  // A custom range begins with both ends open, so until a date is chosen the card shows the whole
  // ledger. The line of text below the title is left out for custom ranges, since the pickers show
  // the days; for "today" it compares calendar days, as `from` is midnight and `to` carries a
  // time, and writes a single date.
  const { from, to } = period === "custom" ? own : periodUpTo(today, period);
  const sums = useQuery(ledgerReport({ from, to }));
  return (
    <TableCard
      icon={CalendarRange}
      title="Report Period"
      text={
        period !== "custom" &&
        from &&
        to &&
        (from.toDateString() === to.toDateString() ? fullDay(to) : `${fullDay(from)} – ${fullDay(to)}`)
      }
      actions={
        <div className="flex flex-wrap items-center gap-2 text-xs text-muted-foreground">
          {period === "custom" && (
            <>
              <DayChoice
                day={from}
                otherwise="From date"
                latest={to ?? today}
                onChoose={(day) => setOwn({ from: day, to })}
              />
              to
              <DayChoice
                day={to}
                otherwise="To date"
                earliest={from}
                latest={today}
                onChoose={(day) => setOwn({ from, to: day })}
              />
            </>
          )}
          <FilterSelect
            name="Report period"
            value={period}
            options={Object.entries(reportPeriods) as [ReportPeriod, string][]}
            onChange={setPeriod}
          />
        </div>
      }
    >
      <FigureTiles query={sums} tiles={tiles} className="grid-cols-2 p-3 pt-0 md:grid-cols-4" />
    </TableCard>
  );
}
