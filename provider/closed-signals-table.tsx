/*
 * Lists closed signals for callers that differ in two headings and in what the outcome cell shows.
 * For every signal the table calls the caller's `outcome` function and hands the result to a row
 * component, which formats the date, entry and profit itself. Nothing is fetched, sorted or kept
 * here.
 */
import type { ReactNode } from "react";
import type { Tables } from "~/core/backend/database.gen";
import { DirectionBadge } from "~/signals/direction-badge";
import { signalEntry } from "~/signals/signal-levels";
import { cn } from "~/ui/cn";
import { dateText } from "~/ui/format/dates";
import { plainPercent } from "~/ui/format/percent";
import { priceText } from "~/ui/format/prices";
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from "~/ui/table";

/**
 * The least that a row must have; callers may pass wider ones.
 */
type ClosedSignal = Pick<
  Tables<"signals">,
  "id" | "asset" | "direction" | "entry_price" | "fill_price" | "result" | "pnl_percentage" | "closed_at"
>;

interface ClosedSignalsTableProps<Signal> {
  /** Names the table to screen readers. */
  name: string;
  /**
   * The two headings that vary; the other four are fixed.
   */
  titles: { direction: string; outcome: string };
  /**
   * Shown in the order given. The ids must differ, since they are the React keys.
   */
  signals: Signal[];
  /** Shown before the profit: how or where a signal ended. */
  outcome: (signal: Signal) => ReactNode;
  /** The text shown when there are none. */
  empty: string;
}

/**
 * `Signal` is the caller's own row type, so `outcome` can read columns that `ClosedSignal` lacks.
 */
export function ClosedSignalsTable<Signal extends ClosedSignal>(props: ClosedSignalsTableProps<Signal>) {
  const { name, titles, signals, outcome, empty } = props;
  // The headings are hidden from sight on phones but stay there for screen readers. The empty
  // row's `colSpan` has to match the number of headings, six.
  return (
    <Table aria-label={name}>
      <TableHeader className="max-sm:sr-only">
        <TableRow>
          <TableHead>Date</TableHead>
          <TableHead>Asset</TableHead>
          <TableHead>{titles.direction}</TableHead>
          <TableHead className="text-right">Entry</TableHead>
          <TableHead className="text-right">{titles.outcome}</TableHead>
          <TableHead className="text-right">P/L</TableHead>
        </TableRow>
      </TableHeader>
      <TableBody>
        {signals.map((signal) => (
          <ClosedSignalRow key={signal.id} signal={signal} outcome={outcome(signal)} />
        ))}
        {signals.length === 0 && (
          <TableRow>
            <TableCell colSpan={6} className="py-10 text-center text-balance text-muted-foreground">
              {empty}
            </TableCell>
          </TableRow>
        )}
      </TableBody>
    </Table>
  );
}

/**
 * A result that is null or not listed here gets the muted colour in the row below.
 */
const inks: Record<string, string> = { win: "text-buy", loss: "text-sell" };

/**
 * On phones a row takes two lines. The first has the asset and the profit; the second has the date, the prices and the
 * outcome.
 */
function ClosedSignalRow({ signal, outcome }: { signal: ClosedSignal; outcome: ReactNode }) {
  // The colour follows `result`, while the plus depends on the number: 2.5 gets a plus, 0 gets
  // none, and null shows as two dashes.
  const { asset, direction, result, pnl_percentage: profit, closed_at } = signal;
  // Without an entry, or with one of 0, the cell shows a dash.
  const entry = signalEntry(signal);
  // The phone grid has four columns, and the spans must add up to that on both lines: 1 + 1 + 2
  // for direction, asset and profit, then 2 + 1 + 1 for date, entry and outcome. The arrow before
  // the outcome appears just when that cell holds plain text, so a badge or other element stands
  // without it.
  return (
    <TableRow className="max-sm:grid max-sm:grid-cols-[auto_1fr_auto_auto] max-sm:items-center max-sm:gap-x-2 max-sm:gap-y-1 max-sm:px-3 max-sm:py-2.5 max-sm:*:p-0">
      <TableCell className="figure text-muted-foreground max-sm:order-4 max-sm:col-span-2 max-sm:text-xs">
        {closed_at ? dateText(closed_at, "yyyy-MM-dd") : "-"}
      </TableCell>
      <TableCell className="font-semibold text-foreground max-sm:order-2">{asset}</TableCell>
      <TableCell className="max-sm:order-1">
        <DirectionBadge direction={direction} />
      </TableCell>
      <TableCell className="figure text-right max-sm:order-5 max-sm:text-xs">
        {entry ? priceText(entry) : "-"}
      </TableCell>
      <TableCell className="figure text-right max-sm:order-6 max-sm:text-xs max-sm:not-has-[*]:before:mr-2 max-sm:not-has-[*]:before:text-muted-foreground max-sm:not-has-[*]:before:content-['→']">
        {outcome}
      </TableCell>
      <TableCell
        className={cn(
          "figure text-right font-semibold max-sm:order-3 max-sm:col-span-2",
          inks[result ?? ""] ?? "text-muted-foreground",
        )}
      >
        {profit === null ? "--" : `${profit > 0 ? "+" : ""}${plainPercent(profit, 2)}`}
      </TableCell>
    </TableRow>
  );
}
