import { type ComponentProps, memo, type ReactNode, useCallback, useState } from "react";

/** Few enough to be drawn between two pictures of a scrolling page. */
const lot = 10;
/** How far from the screen a lot is drawn, in pixels. */
const ahead = 1500;

const start: ReadonlySet<number> = new Set([0]);

interface LongListProps<Row> extends Omit<ComponentProps<"ul">, "children"> {
  rows: Row[];
  /** What the rows were chosen by. Another choice is drawn from its beginning. */
  choice?: string;
  /** About how high a row is with the gap below it, in pixels. */
  rowHeight: number;
  /** Should stay the same function while the rows' look does. */
  children: (row: Row) => ReactNode;
}

/**
 * A list that may have thousands of rows. It draws the lots of rows that somebody comes near to, and keeps room for the
 * others; what was drawn once stays, with whatever was typed into it.
 */
export function LongList<Row extends { id: string }>({
  rows,
  choice,
  rowHeight,
  children,
  ...list
}: LongListProps<Row>) {
  const [drawn, setDrawn] = useState<ReadonlySet<number>>(start);
  const [drawnChoice, setDrawnChoice] = useState(choice);
  if (drawnChoice !== choice) {
    setDrawnChoice(choice);
    setDrawn(start);
  }
  const draw = useCallback(
    (from: number, to: number) =>
      setDrawn((earlier) => new Set([...earlier, ...Array.from({ length: to - from }, (_, at) => from + at)])),
    [],
  );
  const count = Math.ceil(rows.length / lot);
  // One flat list: a row that moves on into the next lot stays the same row.
  const parts: ReactNode[] = [];
  for (let at = 0; at < count; at++) {
    const from = at;
    while (at < count && !drawn.has(at)) at++;
    if (at > from) parts.push(<Room key={`room ${from}`} from={from} to={at} height={lot * rowHeight} onNear={draw} />);
    for (const [place, row] of rows.slice(at * lot, (at + 1) * lot).entries())
      parts.push(
        <Item
          key={row.id}
          row={row}
          place={at * lot + place + 1}
          count={rows.length}
          height={rowHeight}
          draw={children}
        />,
      );
  }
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
  /** The lots it stands for, without the last. */
  from: number;
  to: number;
  /** Of one lot. */
  height: number;
  onNear: (from: number, to: number) => void;
}

const Room = memo(function Room({ from, to, height, onNear }: RoomProps) {
  const watch = useCallback(
    (room: HTMLLIElement) => {
      const look: IntersectionObserverCallback = (changes) => {
        // A busy page hears of several changes at once; only the last still holds.
        const seen = changes.at(-1);
        if (!seen?.isIntersecting) return;
        const { intersectionRect: near, boundingClientRect: whole } = seen;
        const lotAt = (y: number) => from + (y - whole.top) / height;
        onNear(Math.min(Math.floor(lotAt(near.top)), to - 1), Math.min(Math.floor(lotAt(near.bottom)) + 1, to));
      };
      const observer = new IntersectionObserver(look, { rootMargin: `${ahead}px 0px` });
      observer.observe(room);
      return () => observer.disconnect();
    },
    [from, to, height, onNear],
  );
  return <li ref={watch} aria-hidden style={{ height: (to - from) * height }} />;
});
