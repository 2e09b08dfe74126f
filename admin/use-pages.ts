import { hashKey, keepPreviousData, type QueryKey, useQuery } from "@tanstack/react-query";
import { useState } from "react";
import type { Table } from "~/core/backend/database.gen";
import { countedRows } from "~/core/backend/rows";
import { pageOf } from "~/ui/page-of";

/** How many rows of a long list are read at once, unless the reader chooses another number. */
export const rowsOnPage = 50;

interface Found<Row> extends PromiseLike<Awaited<Parameters<typeof countedRows<Row>>[0]>> {
  filter(column: string, operator: string, value: unknown): this;
  or(filters: string): this;
  order(column: string, options?: { ascending: boolean }): this;
  limit(count: number): this;
  range(from: number, to: number): this;
}

export interface LongList<Row> {
  /** Of the list with all that chooses among its rows. */
  queryKey: QueryKey;
  shows: Table[];
  /** Finds the rows with `{ count: "exact" }`, but without an order. */
  find: () => Found<Row>;
}

/** What lies behind the last row is empty, or an error of its own. */
const isBehindTheEnd = (error: { code?: string }) => error.code === "PGRST103";

/** One page of a list, the newest first. Where the list has become shorter meanwhile it is the last page that there is. */
export async function readPage<Row>(find: LongList<Row>["find"], page: number, size = rowsOnPage) {
  const read = (wanted: number) =>
    countedRows<Row>(
      find()
        .order("created_at", { ascending: false })
        .order("id")
        .range((wanted - 1) * size, wanted * size - 1),
    );
  const found = await read(page).catch((error) => {
    if (page > 1 && isBehindTheEnd(error)) return undefined;
    throw error;
  });
  if (page === 1 || (found && found.rows.length > 0)) return found as Awaited<ReturnType<typeof read>>;
  const { total } = await read(1);
  return read(pageOf(page, size, total).page);
}

/** A long list of which a page is read at a time. Another choice of its rows begins with the first page. */
export function usePages<Row>({ queryKey, shows, find }: LongList<Row>, size = rowsOnPage) {
  const choice = hashKey([...queryKey, size]);
  const [turned, turn] = useState({ choice, page: 1 });
  // Also when it is chosen again later.
  if (turned.choice !== choice) turn({ choice, page: 1 });
  const wanted = turned.choice === choice ? turned.page : 1;
  const query = useQuery({
    queryKey: [...queryKey, size, wanted],
    meta: { shows },
    queryFn: () => readPage(find, wanted, size),
    // Others add to it while staff are elsewhere in the console.
    refetchOnMount: "always",
    // The pager keeps its place while the next page is read.
    placeholderData: keepPreviousData,
  });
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
