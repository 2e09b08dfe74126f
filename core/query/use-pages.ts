import { hashKey, keepPreviousData, type QueryKey, queryOptions, useQuery } from "@tanstack/react-query";
import { useState } from "react";
import type { Table } from "~/core/backend/database.gen";
import { countedRows } from "~/core/backend/rows";
import { pageOf } from "~/ui/page-of";

/** How many rows of a long list are read at once, unless the reader chooses another number. */
export const rowsOnPage = 50;

export interface PageOfRows<Row> {
  rows: Row[];
  /** How many rows all pages have together. */
  total: number;
}

interface Found<Row> extends PromiseLike<Awaited<Parameters<typeof countedRows<Row>>[0]>> {
  filter(column: string, operator: string, value: unknown): this;
  or(filters: string): this;
  order(column: string, options?: { ascending: boolean }): this;
  limit(count: number): this;
  range(from: number, to: number): this;
}

export interface PagedList<Row> {
  /** Names the list together with the filters and search that choose its rows. */
  queryKey: QueryKey;
  shows: Table[];
  read: (page: number, size: number) => Promise<PageOfRows<Row>>;
  /** Milliseconds after which the rows are read again, where they change while somebody looks at them. */
  refetchInterval?: number;
}

/** The backend's error for a page that begins behind the last row. */
const isBehindTheEnd = (error: { code?: string }) => error.code === "PGRST103";

/**
 * Reads a page with the newest rows first, unless `find` brings an order of its own. `find` makes the request, with `{
 * count: "exact" }`.
 */
export const newestFirst =
  <Row>(find: () => Found<Row>): PagedList<Row>["read"] =>
  (page, size) =>
    countedRows<Row>(
      find()
        .order("created_at", { ascending: false })
        .order("id")
        .range((page - 1) * size, page * size - 1),
    );

/** Reads a page, or the last one that exists if the list has become shorter in the meantime. */
async function pageThere<Row>(read: PagedList<Row>["read"], page: number, size: number): Promise<PageOfRows<Row>> {
  if (page === 1) return read(page, size);
  const found = await read(page, size).catch((error) => {
    if (isBehindTheEnd(error)) return undefined;
    throw error;
  });
  if (found && found.rows.length > 0) return found;
  const first = await read(1, size);
  return read(pageOf(page, size, first.total).page, size);
}

/** The read of one page. */
export const pageRead = <Row>(
  { queryKey, shows, read, refetchInterval }: PagedList<Row>,
  page = 1,
  size = rowsOnPage,
) =>
  queryOptions({
    queryKey: [...queryKey, size, page],
    meta: { shows },
    queryFn: () => pageThere(read, page, size),
    refetchInterval,
    // Read at each visit, since others may have added rows.
    refetchOnMount: "always",
  });

/** Reads a long list page by page. Other filters begin at the first page. */
export function usePages<Row>(list: PagedList<Row>, size = rowsOnPage) {
  const choice = hashKey([...list.queryKey, size]);
  const [turned, turn] = useState({ choice, page: 1 });
  // Kept in the state, so that returning to the earlier filters begins at the first page, too.
  if (turned.choice !== choice) turn({ choice, page: 1 });
  const wanted = turned.choice === choice ? turned.page : 1;
  // The pager keeps its place while the next page is read.
  const query = useQuery({ ...pageRead(list, wanted, size), placeholderData: keepPreviousData });
  const total = query.data?.total ?? 0;
  return {
    /** The rows of the page. */
    query: { ...query, data: query.data?.rows },
    size,
    total,
    /** Where the page stands among all rows. */
    place: pageOf(wanted, size, total),
    turnTo: (page: number) => turn({ choice, page }),
  };
}

export type Pages = Pick<ReturnType<typeof usePages>, "size" | "total" | "place" | "turnTo">;
