import { type ComponentProps, memo, type ReactNode } from "react";
import { useLots, useRoom } from "./use-lots";

interface LongListProps<Row> extends Omit<ComponentProps<"ul">, "children"> {
  rows: Row[];
  /** Names the filters by which the rows were chosen. When it changes, the list is drawn from its beginning again. */
  choice?: string;
  /** About how high a row is with the gap below it, in pixels. */
  rowHeight: number;
  /** Pass the same function as long as rows look the same, or all of them are drawn again. */
  children: (row: Row) => ReactNode;
}

/** A list that may have thousands of rows: it draws those that somebody comes near to, and keeps room for the others. */
export function LongList<Row extends { id: string }>({
  rows,
  choice,
  rowHeight,
  children,
  ...list
}: LongListProps<Row>) {
  const { stretches, draw } = useLots(rows.length, { choice });
  // All rows are in one flat list, so that a row that moves into the next lot keeps its elements.
  const parts = stretches.flatMap(({ from, to, isDrawn }): ReactNode[] =>
    isDrawn
      ? rows
          .slice(from, to)
          .map((row, at) => (
            <Item key={row.id} row={row} place={from + at + 1} count={rows.length} height={rowHeight} draw={children} />
          ))
      : [<Room key={`room ${from}`} from={from} to={to} height={(to - from) * rowHeight} draw={draw} />],
  );
  return <ul {...list}>{parts}</ul>;
}

interface ItemProps<Row> {
  row: Row;
  place: number;
  count: number;
  height: number;
  draw: (row: Row) => ReactNode;
}

const Item = memo(function Item<Row>({ row, place, count, height, draw }: ItemProps<Row>) {
  return (
    <li
      aria-setsize={count}
      aria-posinset={place}
      className="[content-visibility:auto]"
      style={{ containIntrinsicSize: `auto ${height}px` }}
    >
      {draw(row)}
    </li>
  );
}) as <Row>(props: ItemProps<Row>) => ReactNode;

interface RoomProps {
  from: number;
  to: number;
  height: number;
  draw: (from: number, to: number) => void;
}

const Room = memo(function Room({ from, to, height, draw }: RoomProps) {
  return <li ref={useRoom(from, to, draw)} aria-hidden style={{ height }} />;
});
