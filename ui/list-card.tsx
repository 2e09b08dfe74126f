/*
 * Draws a titled card around a queried list. The query goes on to `QueryView`, which picks the
 * skeletons, the failure panel, the empty state or the rows; an error shows only while there is no
 * data. The number of rows feeds both the badge in the header and `useListFocus`, whose ref sits
 * on the card.
 */
import type { ReactNode } from "react";
import { Badge } from "./badge";
import { Card, CardHeader, CardTitle } from "./card";
import { cn } from "./cn";
import { EmptyState, type EmptyStateProps } from "./empty-state";
import { grouped } from "./format/counts";
import { QueryView } from "./query-view";
import { scrollStop } from "./scroll-stop";
import { Skeleton } from "./skeleton";
import { useListFocus } from "./use-list-focus";

interface ListCardProps<Row> {
  /**
   * Also names the region and, in small letters, the waiting and failure texts: "Open Trades"
   * gives "Couldn't load open trades".
   */
  title: string;
  query: { data: Row[] | undefined; error: unknown; refetch: () => unknown };
  empty: EmptyStateProps;
  /** Tells how many rows there are; with "always" also that there are none. */
  isCounted?: boolean | "always";
  /** How high the list may grow before it scrolls. */
  height: string;
  /** How many rows stand in while it loads. */
  placeholders?: number;
  /**
   * Draws the inside of one `li`, which is keyed by `row.id`; `at` counts from 0.
   */
  children: (row: Row, at: number) => ReactNode;
}

/** A card with a list that scrolls when it gets long. */
export function ListCard<Row extends { id: string }>({
  title,
  query,
  empty,
  isCounted,
  height,
  placeholders = 3,
  children,
}: ListCardProps<Row>) {
  // Is 0 while loading as well as for an empty list, so the "always" badge also asks for
  // `query.data` and doesn't show 0 too early.
  const count = query.data?.length ?? 0;
  const card = useListFocus<HTMLDivElement>(count);
  // With `tabIndex` -1 the card can take the focus from code without becoming a stop of the Tab
  // key.
  return (
    <Card ref={card} tabIndex={-1} role="region" aria-label={title} className="flex flex-col outline-hidden">
      <CardHeader className="h-12 flex-row items-center gap-2">
        <CardTitle>{title}</CardTitle>
        {isCounted && (count > 0 || (isCounted === "always" && query.data)) && (
          <Badge variant="secondary">{grouped(count)}</Badge>
        )}
      </CardHeader>
      <QueryView
        query={query}
        loading={
          <div role="status" aria-label={`Loading ${title.toLowerCase()}`} className="flex flex-col gap-2 p-3 pt-0">
            {Array.from({ length: placeholders }, (_, at) => `row ${at}`).map((name) => (
              <Skeleton key={name} className="h-16" />
            ))}
          </div>
        }
        failed={{ title: `Couldn't load ${title.toLowerCase()}`, className: "m-3 mt-0" }}
        empty={<EmptyState {...empty} className="m-3 mt-0 grow py-8" />}
      >
        {(rows) => (
          <div ref={scrollStop} className={cn("overflow-y-auto border-t -outline-offset-2", height)}>
            <ul className="divide-y">
              {rows.map((row, at) => (
                <li key={row.id}>{children(row, at)}</li>
              ))}
            </ul>
          </div>
        )}
      </QueryView>
    </Card>
  );
}
