import { type QueryKey, queryOptions } from "@tanstack/react-query";
import { anyTable } from "~/core/backend/any-table";
import type { Table, Tables } from "~/core/backend/database.gen";
import { allFromNewest, rowsOf } from "~/core/backend/rows";

type DatedTable = { [Name in Table]: Tables<Name> extends { id: string; created_at: string } ? Name : never }[Table];

/**
 * The rows of a table, newest first. `most` is for one whose older rows nobody works on: all figures of such a page are
 * about the newest.
 */
export const newestRows = <Name extends DatedTable>(table: Name, queryKey: QueryKey, most?: number) =>
  queryOptions({
    queryKey,
    meta: { shows: [table] },
    queryFn: () => {
      const read = () => anyTable(table).select();
      return most
        ? rowsOf(read().order("created_at", { ascending: false }).order("id").limit(most))
        : allFromNewest(read);
    },
    // The backend adds to them while no live channel tells of it.
    refetchOnMount: "always",
  });
