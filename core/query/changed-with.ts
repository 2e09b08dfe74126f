import type { Table } from "~/core/backend/database.gen";
import { triggerEffects } from "~/core/backend/triggers.gen";

/** The tables, and what the database's triggers change with them. */
export const changedWith = (tables: readonly Table[]): Table[] =>
  tables.flatMap((table) => [table, ...(triggerEffects[table] ?? [])]);
