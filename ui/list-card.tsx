import { type ReactNode, useState } from "react";
import { Badge } from "./badge";
import { Button } from "./button";
import { Card, CardHeader, CardTitle } from "./card";
import { EmptyState, type EmptyStateProps } from "./empty-state";
import { grouped } from "./format/counts";
import { QueryView } from "./query-view";
import { Skeleton } from "./skeleton";
import { useListFocus } from "./use-list-focus";

interface ListCardProps<Row> {
  title: string;
  query: { data: Row[] | undefined; error: unknown; refetch: () => unknown };
  empty: EmptyStateProps;
  /** Tells how many rows there are; with "always" also that there are none. */
  isCounted?: boolean | "always";
  /** How many rows stand in while it loads. */
  placeholders?: number;
  children: (row: Row, at: number) => ReactNode;
}

const first = 5;

/** A card with a list. Of a long one it shows the first rows until somebody wants to see all. */
export function ListCard<Row extends { id: string }>({
  title,
  query,
  empty,
  isCounted,
  placeholders = 3,
  children,
}: ListCardProps<Row>) {
  const count = query.data?.length ?? 0;
  const card = useListFocus<HTMLDivElement>(count);
  const [isWhole, setWhole] = useState(false);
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
          <>
            <ul className="divide-y border-t">
              {(isWhole ? rows : rows.slice(0, first)).map((row, at) => (
                <li key={row.id}>{children(row, at)}</li>
              ))}
            </ul>
            {rows.length > first && (
              <Button
                variant="ghost"
                aria-expanded={isWhole}
                onClick={() => setWhole(!isWhole)}
                className="w-full rounded-t-none border-t"
              >
                {isWhole ? "Show less" : `Show all ${grouped(rows.length)}`}
              </Button>
            )}
          </>
        )}
      </QueryView>
    </Card>
  );
}
