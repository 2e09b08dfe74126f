import { hashKey, keepPreviousData, type QueryKey, queryOptions, useQuery } from "@tanstack/react-query";
import { useState } from "react";
import type { Table } from "~/core/backend/database.gen";
import { countedRows } from "~/core/backend/rows";
import { pageOf } from "~/ui/page-of";

/** How many rows of a long list are read at once, unless the reader chooses another number. */
export const rowsOnPage = 50;

export interface PageOfRows<Row> {
  rows: Row[];
  /** Of all pages. */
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
  /** Of the list with all that chooses among its rows. */
  queryKey: QueryKey;
  shows: Table[];
  read: (page: number, size: number) => Promise<PageOfRows<Row>>;
  /** Where rows change while somebody looks at them, how often they are read again. */
  refetchInterval?: number;
}

/** What lies behind the last row is empty, or an error of its own. */
const isBehindTheEnd = (error: { code?: string }) => error.code === "PGRST103";

/** Reads the newest first, unless `find` has an order of its own. It makes the request with `{ count: "exact" }`. */
export const newestFirst =
  <Row>(find: () => Found<Row>): PagedList<Row>["read"] =>
  (page, size) =>
    countedRows<Row>(
      find()
        .order("created_at", { ascending: false })
        .order("id")
        .range((page - 1) * size, page * size - 1),
    );

/** Where the list has become shorter meanwhile it is the last page that there is. */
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
    // Others add to it while its reader is elsewhere.
    refetchOnMount: "always",
  });

/** A long list of which a page is read at a time. Another choice of its rows begins with the first page. */
export function usePages<Row>(list: PagedList<Row>, size = rowsOnPage) {
  const choice = hashKey([...list.queryKey, size]);
  const [turned, turn] = useState({ choice, page: 1 });
  // Also when it is chosen again later.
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
