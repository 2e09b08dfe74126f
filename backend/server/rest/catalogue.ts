import type { Database } from "../database";
import { RestError } from "./errors";

/** A foreign key, seen from one of its two tables. */
export interface Relation {
  constraint: string;
  target: string;
  /** The key stands in this table, not in the target. */
  own: boolean;
  /** Columns of this table, and the target's columns that equal them. */
  here: string[];
  there: string[];
  /** A row of this table can have several of the target. */
  many: boolean;
}

export interface Table {
  name: string;
  /** Ready for SQL: where reads go, which may hide private columns, and where writes go. */
  readFrom: string;
  writeTo: string;
  /** The type of each column, without its length, which would cut a filter's value. */
  columns: Map<string, string>;
  key: string[];
  relations: Relation[];
}

export type Catalogue = Map<string, Table>;

/** Only names found in the catalogue come here, and still none is trusted to be plain. */
export const quote = (name: string): string => `"${name.replaceAll('"', '""')}"`;

const tablesQuery = `
  select c.relname as name, to_regclass('readable.' || quote_ident(c.relname)) is not null as masked,
    (select json_agg(json_build_array(attname, format_type(atttypid, null)) order by attnum)
     from pg_attribute where attrelid = c.oid and attnum > 0 and not attisdropped) as columns,
    (select coalesce(json_agg(json_build_object('primary', i.indisprimary, 'columns',
       (select json_agg(attname) from pg_attribute where attrelid = c.oid and attnum = any (i.indkey)))), '[]')
     from pg_index i where i.indrelid = c.oid and i.indisunique and i.indpred is null and i.indexprs is null) as keys
  from pg_class c where c.relnamespace = 'public'::regnamespace and c.relkind in ('r', 'v')`;

const columnNames = (table: string, numbers: string) => `
  (select json_agg(a.attname order by k.place) from unnest(${numbers}) with ordinality k (number, place)
   join pg_attribute a on a.attrelid = ${table} and a.attnum = k.number)`;

const foreignKeysQuery = `
  select conname as name, s.relname as source, t.relname as target,
    ${columnNames("conrelid", "conkey")} as columns, ${columnNames("confrelid", "confkey")} as referenced
  from pg_constraint join pg_class s on s.oid = conrelid join pg_class t on t.oid = confrelid
  where contype = 'f' and s.relnamespace = 'public'::regnamespace and t.relnamespace = 'public'::regnamespace`;

interface Key {
  primary: boolean;
  columns: string[];
}

async function readCatalogue(db: Database): Promise<Catalogue> {
  const [tables, foreignKeys] = await db.service(async (sql) => [await sql(tablesQuery), await sql(foreignKeysQuery)]);
  const catalogue: Catalogue = new Map();
  const keys = new Map<string, Key[]>(tables.map((table) => [table.name, table.keys]));
  for (const { name, masked, columns } of tables) {
    catalogue.set(name, {
      name,
      readFrom: `${masked ? "readable" : "public"}.${quote(name)}`,
      writeTo: `public.${quote(name)}`,
      columns: new Map(columns),
      key: keys.get(name)?.find(({ primary }) => primary)?.columns ?? [],
      relations: [],
    });
  }
  for (const { name: constraint, source, target, columns, referenced } of foreignKeys) {
    const isUnique = keys.get(source)?.some((key) => key.columns.every((column) => columns.includes(column)));
    const own = { constraint, target, own: true, here: columns, there: referenced, many: false };
    const back = { constraint, target: source, own: false, here: referenced, there: columns, many: !isUnique };
    catalogue.get(source)?.relations.push(own);
    catalogue.get(target)?.relations.push(back);
  }
  return catalogue;
}

const catalogues = new WeakMap<Database, Promise<Catalogue>>();

/** The tables of the database, read once: they do not change while it runs. */
export function catalogueOf(db: Database): Promise<Catalogue> {
  let catalogue = catalogues.get(db);
  if (!catalogue) {
    catalogue = readCatalogue(db);
    catalogue.catch(() => catalogues.delete(db));
    catalogues.set(db, catalogue);
  }
  return catalogue;
}

export function tableOf(catalogue: Catalogue, name: string): Table {
  const table = catalogue.get(name);
  if (!table) throw new RestError(404, "PGRST205", `Could not find the table "${name}"`);
  return table;
}
