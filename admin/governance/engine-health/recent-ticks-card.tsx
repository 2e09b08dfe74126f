/*
 * Shows one table row for each cycle it is given, in the order given. The caller decides how many
 * there are and which comes first.
 */
import { Badge } from "~/ui/badge";
import { type Column, DataTable } from "~/ui/data-table";
import { dateText } from "~/ui/format/dates";
import { TableCard } from "~/ui/table-card";
import type { EvaluationCycle } from "./engine-summary";

/** Leaves out zeros, since most ticks find nothing to do. */
const counter = (head: string, count: (cycle: EvaluationCycle) => number | null): Column<EvaluationCycle> => ({
  head,
  // Both 0 and null end up as null here, which leaves the cell empty.
  cell: (cycle) => count(cycle) || null,
  isEnd: true,
});

/**
 * Checked doesn't use the counter helper, so its 0 is passed on: it tells a tick that looked at
 * nothing from one that found nothing to do. A duration of 0 or null becomes an ellipsis.
 */
const columns: Column<EvaluationCycle>[] = [
  { head: "Started", cell: ({ started_at }) => dateText(started_at, "HH:mm:ss") },
  { head: "Mode", cell: ({ mode }) => <Badge variant={mode === "live" ? "default" : "muted"}>{mode}</Badge> },
  { head: "Checked", cell: ({ signals_checked }) => signals_checked, isEnd: true },
  counter("Activated", (cycle) => cycle.signals_activated),
  counter("TP", (cycle) => cycle.signals_closed_tp),
  counter("SL", (cycle) => cycle.signals_closed_sl),
  counter("Expired", (cycle) => cycle.signals_expired),
  counter("Invalid", (cycle) => cycle.signals_invalid_entry),
  counter("Closed mkt", (cycle) => cycle.signals_skipped_market_closed),
  counter("Src fails", (cycle) => cycle.source_failures),
  { head: "Duration", cell: ({ execution_ms }) => (execution_ms ? `${execution_ms}ms` : "…"), isEnd: true },
];

export const RecentTicksCard = ({ cycles }: { cycles: EvaluationCycle[] }) => (
  <TableCard title="Recent ticks">
    <DataTable name="Recent ticks" rows={cycles} columns={columns} />
  </TableCard>
);
