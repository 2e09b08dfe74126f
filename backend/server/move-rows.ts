import { readFile } from "node:fs/promises";
import { DatabaseUnusable, type Transaction, within } from "./database";

const earlierRows = new URL("../schema/earlier-rows.sql", import.meta.url);

/** Everything that the schema files make. `readable` holds no rows, and `feed` only those of a moment that is over. */
const schemas = ["auth", "public", "storage", "feed", "readable"];

/** In a transaction of its own: a server would run out of locks if it had to make and drop everything at once. */
export const dropEarlierTables = `drop schema if exists ${schemas.map((name) => `earlier_${name}`)} cascade`;

interface Table {
  name: string;
  /** `place` identifies a column, also after the column or its table was renamed. */
  columns: { name: string; place: string; unset: string; isComputed: boolean; isCounted: boolean }[];
}

const tablesWithRows = `
  select format('%I.%I', nspname, relname) as name,
    json_agg(json_build_object('name', quote_ident(attname), 'place', attrelid || '.' || attnum,
      'unset', coalesce(pg_get_expr(adbin, adrelid), 'null'), 'isComputed', attgenerated <> '',
      'isCounted', pg_get_serial_sequence(format('%I.%I', nspname, relname), attname) is not null)) as columns
  from pg_class c
  join pg_namespace n on n.oid = relnamespace
  join pg_attribute on attrelid = c.oid and attnum > 0 and not attisdropped
  left join pg_attrdef on adrelid = c.oid and adnum = attnum
  where relkind = 'r' and nspname in ('auth', 'public', 'storage')
  group by 1 order by 1`;

const foreignKeys = `
  select conrelid::regclass::text as "table", quote_ident(conname) as name, pg_get_constraintdef(c.oid) as definition
  from pg_constraint c join pg_namespace n on n.oid = connamespace
  where contype = 'f' and nspname in ('auth', 'public', 'storage')`;

const definitionOf = `
  select pg_get_constraintdef(oid) as definition from pg_constraint where conrelid = ($1::text)::regclass and conname = $2`;

const nameOf = ({ name }: { name: string }) => name;
const storedIn = ({ columns }: Table) => columns.filter(({ isComputed }) => !isComputed);

/** Fills a new table within the database itself: no row passes through this process. */
function filling(table: Table, earlier: Table): string {
  const { name } = table;
  const own = storedIn(table).map(nameOf);
  const shared = own.filter((column) => earlier.columns.some((other) => other.name === column));
  const counters = table.columns.filter(({ isCounted }) => isCounted).map(nameOf);
  // Settings that the earlier version didn't have yet stay as the schema files set them.
  const isForSettings = /_(settings|configs)$/.test(name);
  return `
    create temporary table brought as select ${own} from ${name} where ${isForSettings};
    delete from ${name};
    insert into ${name} (${shared}) overriding system value select ${shared} from earlier_${name};
    insert into ${name} (${own}) overriding system value select ${own} from brought on conflict do nothing;
    drop table brought;
    ${counters.map((column) => `select setval(pg_get_serial_sequence('${name}', '${column}'), max(${column})) from ${name};`).join("")}`;
}

/** What the new tables have no place for. A column that nobody has set is no loss. */
async function leftOver({ query }: Transaction, earlier: Table, table?: Table): Promise<string[]> {
  const count = async (condition: string) =>
    (await query(`select count(*)::int as rows from earlier_${earlier.name} where ${condition}`)).rows[0]?.rows;
  if (!table) {
    const rows = await count("true");
    return rows ? [`${earlier.name}: no such table any more; rows in it: ${rows}`] : [];
  }
  const found: string[] = [];
  for (const { name, unset } of storedIn(earlier)) {
    if (table.columns.some((column) => column.name === name)) continue;
    const rows = await count(`${name}::text is distinct from (${unset})::text`);
    if (rows) found.push(`${earlier.name}: no column ${name} any more; rows with a value in it: ${rows}`);
  }
  return found;
}

const columnsOf = (tables: Table[]) =>
  tables.flatMap((table) => storedIn(table).map(({ name, place }) => ({ name: `${table.name}.${name}`, place })));

/** Columns that `earlier-rows.sql` drops though the new tables have them again: their values would be lost. */
function givenUp(before: Table[], after: Table[], wanted: Table[]): string[] {
  const kept = new Set(columnsOf(after).flatMap(({ name, place }) => [name, place]));
  const names = new Set(columnsOf(wanted).map(nameOf));
  return columnsOf(before)
    .filter(({ name, place }) => names.has(name) && !kept.has(name) && !kept.has(place))
    .map(({ name }) => `${name}: earlier-rows.sql drops it, though the new tables have it`);
}

/**
 * Has `make` put new tables in the place of those of an earlier version, and moves the rows when `make` asks for them.
 * All happens in one transaction, which ends with an error that names whatever can't be moved. The earlier tables stay beside
 * the new ones until they are dropped.
 */
export async function replaceTables(transaction: Transaction, make: (bringRows: () => Promise<void>) => Promise<void>) {
  const db = within(transaction);
  const tables = async () => (await transaction.query<Table>(tablesWithRows)).rows;
  const all = async (scripts: string[]) => db.run(scripts.join(";"));
  const problems: string[] = [];
  const attempt = async (table: string, script: string) => {
    await transaction.exec("savepoint step");
    try {
      await transaction.exec(`${script}; release savepoint step`);
    } catch (error) {
      await transaction.exec("rollback to savepoint step");
      const { message, constraint = null } = error as Error & { constraint?: string };
      const [rule] = (await transaction.query(definitionOf, [table, constraint])).rows;
      problems.push(`${table}: ${message} ${rule?.definition ?? ""}`);
    }
  };

  const foundTables = await tables();
  await all(foundTables.map(({ name }) => `alter table ${name} disable trigger user`));
  const bring = await readFile(earlierRows, "utf8");
  await db.run(`${bring}; drop function pg_temp.rename_column, pg_temp.drop_column`).catch((error) => {
    throw new DatabaseUnusable(
      `backend/schema/earlier-rows.sql fails, and nothing was changed: ${error.message}.`,
      error,
    );
  });
  const earlierTables = await tables();
  await db.run(dropEarlierTables); // left by a start that was interrupted
  await all(schemas.map((name) => `alter schema ${name} rename to earlier_${name}`));
  await db.run("create schema public");

  await make(async () => {
    const newTables = await tables();
    problems.push(...givenUp(foundTables, earlierTables, newTables));
    const keys = (await transaction.query(foreignKeys)).rows;
    await all(keys.map(({ table, name }) => `alter table ${table} drop constraint ${name}`));
    await all(newTables.map(({ name }) => `alter table ${name} disable trigger user`));
    for (const earlier of earlierTables) {
      const table = newTables.find(({ name }) => name === earlier.name);
      problems.push(...(await leftOver(transaction, earlier, table)));
      if (table) await attempt(table.name, filling(table, earlier));
    }
    if (problems.length === 0) {
      for (const { table, name, definition } of keys) {
        await attempt(table, `alter table ${table} add constraint ${name} ${definition}`);
      }
    }
    if (problems.length > 0) {
      throw new DatabaseUnusable(
        `rows of an earlier version don't fit its new tables, and nothing was changed.\n  ${problems.join("\n  ")}\n` +
          "backend/schema/earlier-rows.sql can say what becomes of them.",
      );
    }
    await all(newTables.map(({ name }) => `alter table ${name} enable trigger user`));
  });
}
