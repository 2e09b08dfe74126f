import type { Caller, Database, Row, Sql } from "../database";
import { quote } from "../rest/catalogue";
import type { FeedTable } from "./feed-tables";

async function read(sql: Sql, { readFrom, writeTo, key }: FeedTable, row: string): Promise<Row | null> {
  const columns = key.map(quote).join();
  const [found] = await sql<{ row: Row }>(
    `select to_jsonb(r) as row from ${readFrom} r
     where (${columns}) = (select ${columns} from jsonb_populate_record(null::${writeTo}, ($1::text)::jsonb))`,
    [row],
  );
  return found?.row ?? null;
}

/** The row as the caller may read it now, without hidden columns; null when it is hidden or gone. */
export function visibleRow(db: Database, caller: Caller, table: FeedTable, row: Row): Promise<Row | null> {
  return db.as(caller, (sql) => read(sql, table, JSON.stringify(row)));
}

/** A deleted row is put back for the look, so that the same row rules decide, and taken away again. */
export function visibleDeletedRow(db: Database, caller: Caller, table: FeedTable, row: Row): Promise<Row | null> {
  const deleted = JSON.stringify(row);
  return db.as(caller, async (sql) => {
    await sql("savepoint before_look");
    await sql("set local role none");
    await sql("set local session_replication_role = replica"); // no triggers, no foreign keys
    await sql(
      `insert into ${table.writeTo} (${table.columns}) overriding system value
       select ${table.columns} from jsonb_populate_record(null::${table.writeTo}, ($1::text)::jsonb)
       on conflict do nothing`,
      [deleted],
    );
    await sql("select set_config('role', $1, true)", [caller.role]);
    const found = await read(sql, table, deleted);
    await sql("rollback to savepoint before_look");
    return found;
  });
}
