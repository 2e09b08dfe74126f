import { getBackendClient } from "./client";
import type { Table, Tables, TablesInsert } from "./database.gen";
import type { Answer } from "./rows";

interface Rows<Row> extends PromiseLike<Answer<Row[] | null>> {
  eq(column: "id", id: string): this;
  in(column: "id", ids: string[]): this;
  filter(column: string, operator: string, value: unknown): this;
  or(filters: string): this;
  order(column: string, options?: { ascending: boolean }): this;
  limit(count: number): this;
  maybeSingle(): PromiseLike<Answer<Row | null>>;
}

interface Selectable<Row> {
  select(columns: "id"): Rows<{ id: string }>;
  select(): Rows<Row>;
}

type Written<Row> = Rows<Row> & Selectable<Row>;

/** The columns that staff may change. `TablesUpdate` lacks those that a guard keeps from everybody else. */
export type Changes<Name extends Table> = Partial<Tables<Name>>;

interface AnyTable<Name extends Table> extends Selectable<Tables<Name>> {
  insert(row: TablesInsert<Name>): Written<Tables<Name>>;
  update(changes: Changes<Name>): Written<Tables<Name>>;
  delete(): Written<Tables<Name>>;
}

/**
 * `getBackendClient().from(name)` for code that serves many tables. The client's own types can only be worked out where
 * one table is named.
 */
export const anyTable = <Name extends Table>(name: Name) => getBackendClient().from(name) as unknown as AnyTable<Name>;
