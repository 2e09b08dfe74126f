import { type QueryKey, queryOptions } from "@tanstack/react-query";
import { anyTable } from "~/core/backend/any-table";
import type { Table, Tables } from "~/core/backend/database.gen";
import { allFromNewest, rowsOf } from "~/core/backend/rows";

type DatedTable = { [Name in Table]: Tables<Name> extends { id: string; created_at: string } ? Name : never }[Table];

/**
 * The rows of a table, the newest first. `most` is for tables whose older rows nobody works on: all figures of such a
 * page are about the newest ones.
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
    // No live channel tells of new rows, so each visit reads them again.
    refetchOnMount: "always",
  });
