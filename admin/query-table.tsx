import type { ComponentProps } from "react";
import type { Pages } from "~/core/query/use-pages";
import { type Column, DataTable, LoadingTable } from "~/ui/data-table";
import { EmptyState, type EmptyStateProps } from "~/ui/empty-state";
import { PageTurner } from "~/ui/page-turner";
import { QueryView } from "~/ui/query-view";
import { TableCard } from "~/ui/table-card";
import type { Selection } from "~/ui/table-selection";

interface QueryTableProps<Row> extends Omit<ComponentProps<typeof TableCard>, "children"> {
  /** What it lists, for screen readers. */
  name?: string;
  /** What screen readers say is loading, where that isn't `name`. */
  awaited?: string;
  query: { data: Row[] | undefined; error: unknown; refetch: () => unknown };
  columns: Column<Row>[];
  selection?: Selection<Row>;
  empty: EmptyStateProps;
  /** The pager's state, for a list that is read page by page. */
  pages?: Pages;
  /** The page's own words for a failed read. */
  failure?: string;
}

/** A card with the rows of one read. */
export const QueryTable = <Row extends { id: string }>(props: QueryTableProps<Row>) => {
  const { name = props.title, awaited = name, query, columns, selection, empty, pages, failure, ...card } = props;
  return (
    <TableCard {...card}>
      <QueryView
        query={query}
        loading={<LoadingTable name={awaited} columns={columns} hasBoxes={selection !== undefined} />}
        failed={{ title: failure, className: "m-3 mt-0" }}
      >
        {(rows) => (
          <>
            <DataTable
              name={name}
              rows={rows}
              columns={columns}
              selection={selection}
              empty={<EmptyState {...empty} className="m-3 mt-0" />}
            />
            {pages && pages.total > pages.size && <PageTurner pages={pages} />}
          </>
        )}
      </QueryView>
    </TableCard>
  );
};
