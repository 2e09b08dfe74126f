import { quote, type Table } from "./catalogue";
import { RestError, unreadable } from "./errors";
import { type Found, listSql, rowsSql, type Target } from "./read";
import { conditionsSql, Statement, typeOf } from "./statement";

export interface WriteWish {
  /** The written rows are asked back. */
  back: boolean;
  counted: boolean;
}

export interface Conflict {
  columns: string[] | null;
  ignore: boolean;
}

function readRows(body: string): object[] {
  let value: unknown;
  try {
    value = JSON.parse(body);
  } catch {
    throw unreadable("the body: it is no valid JSON");
  }
  const rows = Array.isArray(value) ? value : [value];
  if (rows.some((row) => typeof row !== "object" || row === null || Array.isArray(row))) {
    throw unreadable("the body: it holds something else than rows");
  }
  return rows;
}

/** The columns that rows have, each of which the table must have, too. */
function columnsOf(table: Table, rows: object[], named: string[] | null = null): string[] {
  const names = named ?? [...new Set(rows.flatMap((row) => Object.keys(row)))];
  for (const name of names) typeOf(table, name);
  return names;
}

/** Rows as the page sent them: the text itself goes to the database, which knows all its types. */
const asList = (body: string): string => (/^\s*\[/.test(body) ? body : `[${body}]`);

const list = (columns: string[], prefix = "") => columns.map((column) => prefix + quote(column)).join(", ");

/** Rows are asked back by their key. Asking needs a right to read, which a mere write does not: visitors write tickets. */
function returning(table: Table, { back, counted }: WriteWish): string {
  if (back && table.key.length === 0) throw new RestError(400, "42P10", `"${table.name}" has no key to read rows by`);
  if (back) return `returning ${list(table.key, "t.")}`;
  return counted ? "returning true as done" : "";
}

/** Reads the rows named by their keys through the read side, in the order in which they were written. */
function readBack({ catalogue, table, rows }: Target, statement: Statement, keys: string): string {
  const same = (alias: string) =>
    table.key.map((column) => `written.${quote(column)} = ${alias}.${quote(column)}`).join(" and ");
  const join = (alias: string) =>
    `join (select ${list(table.key)}, row_number() over () as "written order" from ${keys}) written on ${same(alias)}`;
  // The filters chose the rows before the write; afterwards they may no longer fit.
  const chosen = { ...rows, conditions: [] };
  const { text } = rowsSql(catalogue, statement, table, chosen, { join, order: 'written."written order"' }, false);
  return `select count, null::int as total, list::text as body from (${listSql(text)}) found`;
}

async function write(target: Target, wish: WriteWish, text: string, { values }: Statement): Promise<Found> {
  const { sql, table } = target;
  if (!wish.back && !wish.counted) {
    await sql(text, values);
    return { count: 0, total: null, body: "" };
  }
  // From here on it is a read: a rule that lets an upsert meet rows which its sender may not read holds for the write alone.
  const [done] = await sql(
    `with t as (${text}) select count(*)::int as total, coalesce(json_agg(t), '[]')::text as keys,
       set_config('request.method', 'GET', true) from t`,
    values,
  );
  if (!wish.back) return { count: done?.total, total: done?.total, body: "" };
  // A statement of its own, so that it sees what triggers made of the rows.
  const statement = new Statement();
  const keys = `json_populate_recordset(null::${table.writeTo}, ${statement.bind(done?.keys, "json")})`;
  const [found] = await sql<Found>(readBack(target, statement, keys), statement.values);
  return { ...(found as Found), total: done?.total };
}

function onConflict(table: Table, sent: string[], conflict: Conflict | null): string {
  if (!conflict) return "";
  const key = conflict.columns ?? table.key;
  for (const column of key) typeOf(table, column);
  const columns = sent.map((column) => `${quote(column)} = excluded.${quote(column)}`).join(", ");
  return `on conflict (${list(key)}) do ${conflict.ignore || !columns ? "nothing" : `update set ${columns}`}`;
}

export async function insert(
  target: Target,
  wish: WriteWish,
  body: string,
  { named, conflict }: { named: string[] | null; conflict: Conflict | null },
): Promise<Found> {
  const { table } = target;
  const rows = readRows(body);
  await target.admit(rows.length);
  const sent = columnsOf(table, rows, named);
  const statement = new Statement();
  const columns = list(sent);
  const text = `insert into ${table.writeTo} as t ${columns && `(${columns})`}
    select ${columns} from json_populate_recordset(null::${table.writeTo}, ${statement.bind(asList(body), "json")})
    ${onConflict(table, sent, conflict)} ${returning(table, wish)}`;
  return write(target, wish, text, statement);
}

/**
 * A change needs a filter, since a forgotten one would change every row. Where columns are hidden, the filter sees only
 * what the caller may read: which rows it meets would give the rest away.
 */
function chosenRows(statement: Statement, { table, rows }: Target): string {
  if (rows.conditions.length === 0) {
    throw new RestError(400, "21000", "An update or delete needs a filter that chooses its rows");
  }
  const met = (alias: string) => conditionsSql(statement, table, alias, rows.conditions).join(" and ");
  if (table.readFrom === table.writeTo) return met("t");
  return `(${list(table.key, "t.")}) in (select ${list(table.key, "r.")} from ${table.readFrom} r where ${met("r")})`;
}

const choosesOne = ({ table, rows }: Target): boolean =>
  table.key.length === 1 &&
  rows.conditions.some((one) => "column" in one && !one.not && one.operator === "eq" && one.column === table.key[0]);

/** The rows of one change that are written in one transaction. */
interface Lot {
  where: string;
  count: number;
  /** The last one's key, when others follow. */
  last: string | null;
}

/**
 * Locks the rows before they are written. Everybody locks them in the same order, or two who write the same rows would
 * wait for each other. The write then looks for its rows anew, since they may have changed meanwhile, and a filter must
 * not see hidden columns as they were before. Of very many rows only the first are taken, so that others have their
 * turn in between.
 */
async function awaitRows(target: Target, statement: Statement, lock: "no key update" | "update"): Promise<Lot> {
  const { sql, table, lot, progress } = target;
  const chosen = chosenRows(statement, target);
  if (table.key.length === 0 || choosesOne(target)) {
    if (table.readFrom !== table.writeTo) {
      await sql(`select from ${table.writeTo} t where ${chosen} for ${lock}`, [...statement.values]);
    }
    return { where: chosen, count: 1, last: null };
  }
  const key = list(table.key, "t.");
  const isBeside = (sign: string, row: string) =>
    `(${key}) ${sign} (select ${list(table.key)} from json_populate_record(null::${table.writeTo}, ${statement.bind(row, "json")}))`;
  const where = progress ? `(${chosen}) and ${isBeside(">", progress.after)}` : chosen;
  const [held] = await sql(
    `select count(*)::int as count, (array_agg(row order by number desc))[1]::text as last from (
       select row_to_json(found) as row, row_number() over () as number from (
         select ${key} from ${table.writeTo} t where ${where} order by ${key} limit ${lot} for ${lock}) found) held`,
    [...statement.values],
  );
  const count = held?.count;
  if (count < lot) return { where, count, last: null };
  return { where: `(${where}) and ${isBeside("<=", held?.last)}`, count, last: held?.last };
}

/** Says where a change goes on. Rows that are asked back come in one answer, or not at all. */
function withNext({ progress }: Target, { back }: WriteWish, { last }: Lot, found: Found): Found {
  const changed = (progress?.changed ?? 0) + (found.total ?? 0);
  if (last === null) return { ...found, total: changed };
  if (back) throw new RestError(400, "54000", "The request changes too many rows: choose fewer at once");
  return { ...found, next: { after: last, changed } };
}

export async function update(target: Target, wish: WriteWish, body: string): Promise<Found> {
  const { table } = target;
  const rows = readRows(body);
  if (rows.length > 1) throw unreadable("the body: it holds more rows than one");
  const sent = columnsOf(table, rows);
  const statement = new Statement();
  if (sent.length === 0) {
    chosenRows(statement, target); // refuses what can't be read
    return { count: 0, total: 0, body: "[]" };
  }
  const lot = await awaitRows(target, statement, "no key update");
  await target.admit(lot.count);
  const columns = sent.map((column) => `${quote(column)} = sent.${quote(column)}`).join(", ");
  const text = `update ${table.writeTo} t set ${columns}
    from json_populate_recordset(null::${table.writeTo}, ${statement.bind(asList(body), "json")}) sent
    where ${lot.where} ${returning(table, wish)}`;
  return withNext(target, wish, lot, await write(target, wish, text, statement));
}

export async function remove(target: Target, wish: WriteWish): Promise<Found> {
  const { sql, table } = target;
  const statement = new Statement();
  const lot = await awaitRows(target, statement, "update"); // or somebody could still refer to them
  const text = `delete from ${table.writeTo} t where ${lot.where} ${returning(table, wish)}`;
  if (!wish.back) return withNext(target, wish, lot, await write(target, wish, text, statement));
  // Both in one statement: the read still sees the rows that the same statement deletes.
  const readingHalf = readBack(target, statement, "gone");
  const [found] = await sql<Found>(`with gone as (${text}) ${readingHalf}`, statement.values);
  return withNext(target, wish, lot, { ...(found as Found), total: found?.count ?? 0 });
}
