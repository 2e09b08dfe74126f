import type { Database } from "../database";
import { catalogueOf, quote, type Table, tableOf } from "../rest/catalogue";

export interface FeedTable extends Pick<Table, "readFrom" | "writeTo" | "key"> {
  /** Everything that can be written: all but the generated columns, ready for SQL. */
  columns: string;
  /** What a deletion tells besides the key. */
  toldWhenDeleted: string[];
  /** Whether visitors may read any of its rows. */
  isOpen: boolean;
}

/** The tables whose changes go out, by name. */
export async function readFeedTables(db: Database): Promise<Map<string, FeedTable>> {
  const catalogue = await catalogueOf(db);
  const rows = await db.service((sql) =>
    sql<{ name: string; columns: string[]; told: string[]; open: boolean }>(`
      select f.table_name as name, to_json(f.deleted_columns) as told,
        (select json_agg(attname) from pg_attribute
         where attrelid = c.oid and attnum > 0 and not attisdropped and attgenerated = '') as columns,
        exists (select from pg_class v where v.oid = to_regclass(format('readable.%I', c.relname)) and v.reloptions is null)
        or exists (
          select from pg_policy p
          where p.polrelid = c.oid and p.polcmd in ('r', '*') and p.polroles && array[0, 'anon'::regrole]::oid[]
        ) as open
      from feed.tables f join pg_class c on c.relname = f.table_name and c.relnamespace = 'public'::regnamespace`),
  );
  return new Map(
    rows.map(({ name, columns, told, open }) => {
      const { readFrom, writeTo, key } = tableOf(catalogue, name);
      return [
        name,
        { readFrom, writeTo, key, columns: columns.map(quote).join(), toldWhenDeleted: told, isOpen: open },
      ];
    }),
  );
}
