import type { QueryFilters } from "@tanstack/react-query";
import type { Table } from "~/core/backend/database.gen";

/** The cached reads that show rows of one of the tables. */
export const readsOf = (...tables: Table[]): Pick<QueryFilters, "predicate"> => ({
  predicate: ({ meta }) => meta?.shows.some((table) => tables.includes(table)) ?? false,
});
