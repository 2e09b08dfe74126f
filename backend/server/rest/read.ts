import { bounds } from "../bounds";
import type { Sql } from "../database";
import { type Catalogue, quote, type Table, tableOf } from "./catalogue";
import { unreadable } from "./errors";
import { relationOf } from "./relations";
import type { Embed, Ordering, Selection } from "./selection";
import { conditionsSql, inTime, Statement, typeOf } from "./statement";

/** Hosted services cut long replies without a word, so pages must meet that here. */
export const maxRows = 1000;

/**
 * How rows are joined to another table: a join after the table, a condition, and an order for when the caller names
 * none.
 */
export interface Link {
  join?: (alias: string) => string;
  where?: (alias: string) => string;
  order?: string;
}

export interface Rows {
  /** `from … where …`, which a count shares. */
  source: string;
  text: string;
}

function orderSql(table: Table, alias: string, { column, descending, nulls }: Ordering): string {
  typeOf(table, column);
  return `${alias}.${quote(column)}${descending ? " desc" : ""}${nulls ? ` nulls ${nulls}` : ""}`;
}

/** Only longer rows are added up: a thousand shorter ones never fill an answer. */
const shortRow = 8000;

/**
 * The number of rows as `count`, and all of them in JSON as `list`. A request that finds more than an answer may hold
 * is refused while the database reads, before the rows fill the memory.
 */
export const listSql = (rows: string): string => `
  select count(*)::int as count, coalesce(json_agg(line), '[]') as list
  from (select row_to_json(x) as line from (${rows}) x where ${inTime} offset 0) lines
  where octet_length(line::text) <= ${shortRow} or auth.add_bytes(octet_length(line::text), ${bounds.answerBytes})`;

/**
 * A subquery for the embedded rows of each row of `table`, and the JSON made of them. Only rows that belong to the
 * wanted ones are read.
 */
function embedSql(
  catalogue: Catalogue,
  statement: Statement,
  table: Table,
  alias: string,
  embed: Embed,
  isNested: boolean,
) {
  const { target, here, there, many } = relationOf(table, embed);
  if (many && isNested) throw unreadable(`all "${target}" of rows that are embedded themselves`);
  const where = (inner: string) =>
    there.map((column, at) => `${inner}.${quote(column)} = ${alias}.${quote(here[at] ?? "")}`).join(" and ");
  const { text } = rowsSql(catalogue, statement, tableOf(catalogue, target), embed.rows, { where }, many);
  const found = many
    ? `select list from (${listSql(text)}) found`
    : `select row_to_json(x) from (${text}) x where ${inTime}`;
  return { text, output: `(${found}) as ${quote(embed.as)}` };
}

/**
 * The wanted rows of a table. Embedded ones are subqueries in the list of columns: with a limit the database
 * works them out for the rows that are left, not for all.
 */
export function rowsSql(
  catalogue: Catalogue,
  statement: Statement,
  table: Table,
  rows: Selection,
  link: Link = {},
  capped = true,
): Rows {
  const alias = statement.alias();
  const outputs = rows.columns.flatMap(({ name, as }) => {
    if (name === "*") return [...table.columns.keys()].map((column) => `${alias}.${quote(column)}`);
    if (name === "count" && !table.columns.has(name)) return [`count(*) as ${quote(as)}`];
    typeOf(table, name);
    return [`${alias}.${quote(name)} as ${quote(as)}`];
  });
  const where = conditionsSql(statement, table, alias, rows.conditions);
  if (link.where) where.push(link.where(alias));
  for (const embed of rows.embeds) {
    const { text, output } = embedSql(catalogue, statement, table, alias, embed, link.where !== undefined);
    outputs.push(output);
    if (embed.inner) where.push(`exists (${text})`);
  }
  const order = rows.order.map((one) => orderSql(table, alias, one)).join(", ") || link.order;
  const limit = capped ? Math.min(rows.limit ?? maxRows, maxRows) : rows.limit;
  const source = `from ${table.readFrom} ${alias} ${link.join?.(alias) ?? ""} where ${where.join(" and ") || "true"}`;
  const text = [
    `select ${outputs.join(", ")} ${source}`,
    order && `order by ${order}`,
    limit !== null && `limit ${statement.bind(String(limit), "bigint")}`,
    rows.offset !== null && `offset ${statement.bind(String(rows.offset), "bigint")}`,
  ];
  return { source, text: text.filter(Boolean).join(" ") };
}

export interface Found {
  /** Rows in this reply. */
  count: number;
  /** All rows that the filters meet, when asked for. */
  total: number | null;
  /** Where a change goes on, when there are more rows than one lot. */
  next?: Progress | null;
  /** The JSON list, built by the database so that no value changes its form on the way. */
  body: string;
}

/** What of a change is done: the key of the last row, as JSON, and how many there were. */
export interface Progress {
  after: string;
  changed: number;
}

/** The rows that a request speaks of, inside its transaction. */
export interface Target {
  sql: Sql;
  catalogue: Catalogue;
  table: Table;
  rows: Selection;
  /** Refuses more rows than the caller may add or change. */
  admit: (rows: number) => Promise<void>;
  /** Rows that are changed before others have their turn. */
  lot: number;
  progress: Progress | null;
}

/** `headOnly`: only the count is wanted. */
export async function read(
  { sql, catalogue, table, rows }: Target,
  { counted, headOnly }: { counted: boolean; headOnly: boolean },
): Promise<Found> {
  const statement = new Statement();
  const { source, text } = rowsSql(catalogue, statement, table, headOnly ? { ...rows, limit: 0 } : rows);
  const total = counted ? `(select count(*) ${source})::int` : "null::int";
  const [found] = await sql<Found>(
    `select ${total} as total, count, list::text as body from (${listSql(text)}) found`,
    statement.values,
  );
  return found as Found;
}
