import type { Column } from "~/ui/data-table";
import { fullDay } from "~/ui/format/dates";

/** A column with the day of something, which stays on one line however narrow the column gets. */
export const dayColumn = <Row,>(head: string, timeOf: (row: Row) => string | null): Column<Row> => ({
  head,
  cell: (row) => {
    const time = timeOf(row);
    return time ? <span className="whitespace-nowrap">{fullDay(time)}</span> : "—";
  },
});
