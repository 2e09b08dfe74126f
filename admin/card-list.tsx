import type { ReactNode } from "react";
import { LongList } from "~/ui/long-list";
import { useListFocus } from "~/ui/use-list-focus";

interface CardListProps<Row> {
  /** What it lists, for screen readers. */
  name: string;
  rows: Row[];
  /** Shown instead of a list without rows. */
  empty: ReactNode;
  children: (row: Row) => ReactNode;
}

/** Rows that are read rather than compared, each a card. */
export function CardList<Row extends { id: string }>({ name, rows, empty, children }: CardListProps<Row>) {
  return (
    // Takes over the focus when the focused button disappears with its row.
    <div ref={useListFocus<HTMLDivElement>(rows.length)} tabIndex={-1} className="outline-hidden">
      {rows.length === 0 ? (
        empty
      ) : (
        <LongList aria-label={name} rows={rows} rowHeight={200} className="flex flex-col gap-3">
          {children}
        </LongList>
      )}
    </div>
  );
}
