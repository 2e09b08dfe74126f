import { type ReactNode, useId } from "react";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";

interface DiscoverPanelProps<Row> {
  title: string;
  /** Shown beside the title. */
  aside?: ReactNode;
  query: { data: Row[] | undefined; error: unknown; refetch: () => unknown; isPlaceholderData: boolean };
  /** How many placeholders stand in for the cards while they load, and how large they are. `layout` arranges both. */
  waiting: { count: number; className: string };
  layout: string;
  empty: string;
  children: (rows: Row[]) => ReactNode;
}

/** A heading, which is always there, and below it the result of a read. */
export function DiscoverPanel<Row>({ title, aside, query, waiting, layout, empty, children }: DiscoverPanelProps<Row>) {
  const heading = useId();
  return (
    <section aria-labelledby={heading} className="space-y-3">
      <div className="flex min-h-7 items-center justify-between gap-3">
        <h2 id={heading} className="text-sm font-semibold text-foreground">
          {title}
        </h2>
        {aside}
      </div>
      {/* While somebody types, the cards stay until the next ones are there. */}
      <div
        aria-busy={query.isPlaceholderData}
        className={cn("transition-opacity", query.isPlaceholderData && "opacity-60")}
      >
        <QueryView
          query={query}
          loading={
            <div role="status" aria-label={`Loading: ${title}`} className={layout}>
              {Array.from({ length: waiting.count }, (_, at) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: the blocks never change
                <Skeleton key={at} className={cn("rounded-lg", waiting.className)} />
              ))}
            </div>
          }
          empty={<EmptyState title={empty} />}
          failed={{ title: "Couldn't load this list", description: "Please try again." }}
        >
          {children}
        </QueryView>
      </div>
    </section>
  );
}
