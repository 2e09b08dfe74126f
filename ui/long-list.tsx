import { type ComponentProps, type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";

const lot = 40;

interface LongListProps<Row> extends Omit<ComponentProps<"ul">, "children"> {
  rows: Row[];
  /** About how high a row is with the gap below it, in pixels. */
  rowHeight: number;
  children: (row: Row) => ReactNode;
}

/**
 * A list that may have thousands of rows. It draws the lots of rows that somebody comes near to, and keeps room for the
 * others; what was drawn once stays, with whatever was typed into it.
 */
export function LongList<Row extends { id: string }>({ rows, rowHeight, children, ...list }: LongListProps<Row>) {
  const [drawn, setDrawn] = useState<readonly number[]>([0]);
  const lots = Array.from({ length: Math.ceil(rows.length / lot) }, (_, at) => at);
  return (
    <ul {...list}>
      {/* One flat list: a row that moves on into the next lot stays the same row. */}
      {lots.flatMap((at) => {
        const some = rows.slice(at * lot, (at + 1) * lot);
        if (!drawn.includes(at)) {
          const draw = () => setDrawn((earlier) => [...earlier, at]);
          return <Room key={`lot ${at}`} height={some.length * rowHeight} onNear={draw} />;
        }
        return some.map((row, place) => (
          <li
            key={row.id}
            aria-setsize={rows.length}
            aria-posinset={at * lot + place + 1}
            className="[content-visibility:auto]"
            style={{ containIntrinsicSize: `auto ${rowHeight}px` }}
          >
            {children(row)}
          </li>
        ));
      })}
    </ul>
  );
}

function Room({ height, onNear }: { height: number; onNear: () => void }) {
  const room = useRef<HTMLLIElement>(null);
  const come = useEffectEvent(onNear);
  useEffect(() => {
    if (!room.current) return;
    const watch = new IntersectionObserver((seen) => seen.some(({ isIntersecting }) => isIntersecting) && come(), {
      rootMargin: "1000px 0px",
    });
    watch.observe(room.current);
    return () => watch.disconnect();
  }, []);
  return <li ref={room} aria-hidden style={{ height }} />;
}
