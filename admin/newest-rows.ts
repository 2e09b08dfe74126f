import { type QueryKey, queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Table, Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";

type DatedTable = { [Name in Table]: Tables<Name> extends { id: string; created_at: string } ? Name : never }[Table];

/** The newest rows of a table whose older ones nobody works on. All figures of such a page are about them. */
export const newestRows = <Name extends DatedTable>(table: Name, queryKey: QueryKey, most: number) =>
  queryOptions({
    queryKey,
    meta: { shows: [table] },
    queryFn: async () =>
      (await rowsOf(
        getBackendClient()
          .from(table as "reports")
          .select("*")
          .order("created_at", { ascending: false })
          .order("id")
          .limit(most),
      )) as unknown as Tables<Name>[],
    // The backend adds to them while no live channel tells of it.
    refetchOnMount: "always",
  });
