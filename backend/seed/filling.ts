import type { PlanPrices } from "../schema/plan-prices";
import type { Row, Sql } from "../server/database";

/** What each area needs to add its rows. */
export interface Filling {
  now: Date;
  sql: Sql;
  prices: PlanPrices;
  /** The time so many days before the start; negative days lie ahead. */
  ago(days: number): string;
  /** Adds rows to a table. A column that a row leaves out gets its default. */
  insert(table: string, rows: Row[]): Promise<void>;
  /** Changes the rows whose `key` column is named in `rows`; all of them carry the same columns. */
  change(table: string, key: string, rows: Row[]): Promise<void>;
}

export const hours = (count: number) => count / 24;
export const minutes = (count: number) => count / 1440;

export function fillingOf(sql: Sql, now: Date, prices: PlanPrices): Filling {
  const given = (row: Row) => Object.keys(row).filter((column) => row[column] !== undefined);
  return {
    now,
    sql,
    prices,
    ago: (days) => new Date(now.getTime() - days * 86_400_000).toISOString(),
    async insert(table, rows) {
      const alike = new Map<string, Row[]>();
      for (const row of rows) {
        const columns = given(row).sort().join();
        alike.set(columns, [...(alike.get(columns) ?? []), row]);
      }
      for (const [columns, lot] of alike) {
        await sql(
          `insert into ${table} (${columns}) select ${columns} from json_populate_recordset(null::${table}, ($1::text)::json)`,
          [JSON.stringify(lot)],
        );
      }
    },
    async change(table, key, rows) {
      const changes = given(rows[0] ?? {}).filter((column) => column !== key);
      await sql(
        `update ${table} t set ${changes.map((column) => `${column} = n.${column}`)}
         from json_populate_recordset(null::${table}, ($1::text)::json) n where n.${key} = t.${key}`,
        [JSON.stringify(rows)],
      );
    },
  };
}
