import { type CSSProperties, type FocusEvent, memo, type ReactNode, useId, useRef } from "react";
import { cn } from "./cn";
import { Skeleton } from "./skeleton";
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from "./table";
import { BoxForAll, BoxForRow, type Selection } from "./table-selection";
import { useLostFocus } from "./use-lost-focus";
import { lot, useLots, useRoom } from "./use-lots";

export interface Column<Row> {
  /** The column's head. On phones it stands above each cell, except in the first column. */
  head: string;
  cell: (row: Row) => ReactNode;
  /** Aligns the column at the right, for figures and buttons. */
  isEnd?: boolean;
  /** The smallest screen width that has room for the column. */
  from?: "md" | "lg" | "xl";
}

interface DataTableProps<Row> {
  /** What it lists, for screen readers. */
  name: string;
  rows: Row[];
  columns: Column<Row>[];
  /** Shown instead of a table without rows. */
  empty?: ReactNode;
  selection?: Selection<Row>;
  /** What a row has unfolded below itself, if anything. */
  below?: (row: Row) => ReactNode;
}

/** The table begins with 50 rows. Further ones are drawn when somebody comes near them. */
const atFirst = 50 / lot;

/** On tablets the columns stand closer together. The outer edges stay in line with what is above the table. */
const closer = "sm:max-xl:not-first:pl-2 sm:max-xl:not-last:pr-2";

const hiddenBefore = { md: "max-md:hidden", lg: "max-lg:hidden", xl: "max-xl:hidden" };

/**
 * A table for any number of rows. On phones each row is a card, with the heads as captions. There the elements would
 * lose their roles as parts of a table, so each of them names its own.
 */
export function DataTable<Row extends { id: string }>({
  name,
  rows,
  columns,
  empty,
  selection,
  below,
}: DataTableProps<Row>) {
  const id = useId();
  const { stretches, draw } = useLots(rows.length, { atFirst });
  // The table takes over the focus of a button that disappears, either with its row, once that was decided, or with the
  // selection that it was for.
  const focused = useRef<Element>(null);
  const selected = selection?.ids.size ?? 0;
  const heir = {
    ref: useLostFocus<HTMLDivElement, number>(
      selected,
      (before) => focused.current?.isConnected === false || (before > 0 && selected === 0),
    ),
    tabIndex: -1,
    onFocus: (event: FocusEvent) => {
      focused.current = event.target;
    },
  };
  if (rows.length === 0 && empty !== undefined) {
    return (
      <div {...heir} className="outline-hidden">
        {empty}
      </div>
    );
  }
  const isWhole = stretches.every((stretch) => stretch.isDrawn);
  const width = columns.length + (selection ? 1 : 0);
  return (
    // Inside a card the table needs no frame of its own.
    <div
      {...heir}
      className="overflow-hidden rounded-lg border bg-card outline-hidden in-[.bg-card]:rounded-none in-[.bg-card]:border-0"
    >
      <Table
        role="table"
        aria-label={name}
        aria-rowcount={isWhole ? undefined : rows.length + 1}
        className="max-sm:block"
      >
        <TableHeader role="rowgroup" className="max-sm:block">
          <TableRow
            role="row"
            className={cn(
              "[--row-tint:hsl(var(--secondary)/0.3)] hover:bg-transparent max-sm:relative max-sm:block",
              !selection && "max-sm:border-b-0!",
            )}
          >
            {selection && (
              <TableHead
                role="columnheader"
                className="w-0 max-sm:flex max-sm:h-11 max-sm:w-full max-sm:items-center max-sm:gap-3"
              >
                <BoxForAll id={`${id}all`} rows={rows} selection={selection} />
              </TableHead>
            )}
            {columns.map(({ head, isEnd, from }) => (
              <TableHead
                key={head}
                role="columnheader"
                className={cn(
                  closer,
                  "whitespace-nowrap sm:max-xl:tracking-normal max-sm:sr-only",
                  isEnd && "text-right sm:last:pinned-end",
                  from && hiddenBefore[from],
                )}
              >
                {head}
              </TableHead>
            ))}
          </TableRow>
        </TableHeader>
        <TableBody role="rowgroup" className="max-sm:block">
          {stretches.flatMap(({ from, to, isDrawn }): ReactNode[] =>
            isDrawn
              ? rows
                  .slice(from, to)
                  .map((row, at) => (
                    <DataRow
                      key={row.id}
                      id={`${id}${row.id}`}
                      row={row}
                      place={isWhole ? undefined : from + at + 2}
                      columns={columns}
                      selection={selection}
                      below={below}
                    />
                  ))
              : [<Room key={`room ${from}`} from={from} to={to} width={width} draw={draw} />],
          )}
        </TableBody>
      </Table>
    </div>
  );
}

const blanks = ["a", "b", "c", "d", "e"].map((id) => ({ id }));

const noSelection: Selection<{ id: string }> = { ids: new Set(), onChange: () => {}, canSelect: () => false };

interface LoadingTableProps<Row> extends Pick<DataTableProps<Row>, "name" | "columns"> {
  /** Whether its rows can be selected. */
  hasBoxes?: boolean;
}

/** The same table while its first rows are on their way. */
export const LoadingTable = <Row,>({ name, columns, hasBoxes }: LoadingTableProps<Row>) => (
  <div role="status" aria-label={`Loading ${name}`}>
    <DataTable
      name={name}
      rows={blanks}
      columns={columns.map((column) => ({ ...column, cell: () => <Skeleton className="h-6 w-4/5 min-w-12" /> }))}
      selection={hasBoxes ? noSelection : undefined}
    />
  </div>
);

interface DataRowProps<Row> extends Pick<DataTableProps<Row>, "columns" | "selection" | "below"> {
  id: string;
  row: Row;
  /** The row's number among all rows, the head included. Only needed while some rows aren't drawn. */
  place: number | undefined;
}

const DataRow = memo(function DataRow<Row extends { id: string }>({
  id,
  row,
  place,
  columns,
  selection,
  below,
}: DataRowProps<Row>) {
  const unfolded = below?.(row);
  // On a phone's card the cells below the first one stand in pairs. A last one without a partner takes the whole width.
  const onPhones = columns.filter((column) => !column.from).length;
  const alone = onPhones % 2 === 0 ? columns.findLastIndex((column) => !column.from) : 0;
  const isSelected = selection?.ids.has(row.id);
  return (
    <>
      <TableRow
        role="row"
        aria-rowindex={place}
        data-state={isSelected ? "selected" : undefined}
        className={cn(
          "hover:[--row-tint:hsl(var(--secondary)/0.5)] data-[state=selected]:[--row-tint:hsl(var(--primary)/0.05)] max-sm:relative max-sm:grid max-sm:grid-cols-2 max-sm:gap-x-4 max-sm:gap-y-2.5 max-sm:p-3",
          selection && "max-sm:pl-10",
        )}
      >
        {selection && (
          <TableCell role="cell" className="max-sm:absolute max-sm:top-3 max-sm:left-3 max-sm:p-0">
            <BoxForRow id={id} row={row} selection={selection} />
          </TableCell>
        )}
        {columns.map(({ head, cell, isEnd, from }, at) => (
          <TableCell
            key={head}
            role="cell"
            id={selection && at === 0 ? `${id}name` : undefined}
            data-head={head}
            className={cn(
              closer,
              // Texts that may break anywhere get a least width, or the browser would squeeze them to single letters.
              "max-sm:min-w-0 max-sm:p-0 max-sm:wrap-anywhere max-sm:empty:hidden sm:has-[.wrap-anywhere]:min-w-28",
              whole,
              at > 0 && caption,
              (at === 0 || at === alone) && "max-sm:col-span-full",
              isEnd && `sm:text-right sm:last:pinned-end ${buttons}`,
              from && hiddenBefore[from],
            )}
          >
            {cell(row)}
          </TableCell>
        ))}
      </TableRow>
      {unfolded && (
        <TableRow role="row" className="hover:bg-transparent max-sm:block">
          <TableCell role="cell" colSpan={columns.length + (selection ? 1 : 0)} className="max-sm:block">
            {unfolded}
          </TableCell>
        </TableRow>
      )}
    </>
  );
}) as <Row extends { id: string }>(props: DataRowProps<Row>) => ReactNode;

/** Texts that a table's row cuts to one line may take three lines on a phone's card. */
const whole =
  "max-sm:[&_:is(.truncate,.line-clamp-1)]:line-clamp-3 max-sm:[&_:is(.truncate,.line-clamp-1)]:max-w-none max-sm:[&_:is(.truncate,.line-clamp-1)]:whitespace-normal";

/**
 * Buttons in a cell stand side by side. On phones they are at the foot of the card, where icons get a frame to be in
 * line with other buttons. A single menu button stands in the card's corner.
 */
const buttons =
  "max-sm:last:[&>button:not([aria-haspopup=menu])]:h-8 max-sm:last:[&>button:not([aria-haspopup=menu])]:border sm:has-[button]:whitespace-nowrap *:align-middle *:not-first:ml-1.5 pointer-coarse:*:not-first:ml-2 max-sm:last:has-[button,a]:col-span-full max-sm:last:has-[button,a]:before:hidden max-sm:last:has-[>[aria-haspopup=menu]:only-child]:absolute max-sm:last:has-[>[aria-haspopup=menu]:only-child]:top-2.5 max-sm:last:has-[>[aria-haspopup=menu]:only-child]:right-2";

const caption =
  "max-sm:before:mb-0.5 max-sm:before:block max-sm:before:text-10 max-sm:before:text-muted-foreground max-sm:before:content-[attr(data-head)]";

interface RoomProps {
  from: number;
  to: number;
  /** How many cells a row has. */
  width: number;
  draw: (from: number, to: number) => void;
}

/** Keeps room for rows that aren't drawn, about as high as they will be. */
const Room = memo(function Room({ from, to, width, draw }: RoomProps) {
  const size = { "--rows": to - from, "--lines": Math.ceil(width / 2) } as CSSProperties;
  return (
    <tr
      ref={useRoom(from, to, draw)}
      aria-hidden
      style={size}
      className="h-[calc(var(--rows)*3rem)] max-sm:block max-sm:h-[calc(var(--rows)*(1.5rem+var(--lines)*2.4rem))]"
    >
      <td colSpan={width} />
    </tr>
  );
});
