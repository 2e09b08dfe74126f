import type { Row } from "../database";

/** What has happened to a row. */
export interface Change {
  table_name: string;
  kind: "INSERT" | "UPDATE" | "DELETE";
  /** As it was written, or as it was before it was deleted. */
  row: Row;
  at: string;
}

/** A change as it is read from the log. */
export const changeColumns = "table_name, kind, row, to_json(at) #>> '{}' as at";
