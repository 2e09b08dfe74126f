import { bounds } from "../bounds";
import { type Comparison, type Condition, comparison, junction } from "./conditions";
import { RestError, unreadable } from "./errors";
import { Scanner } from "./scanner";

export interface Ordering {
  column: string;
  descending: boolean;
  /** Where empty values stand when the caller says so. */
  nulls: "first" | "last" | null;
}

/** Which columns and rows of a table are wanted, and what hangs on each row. */
export interface Selection {
  /** `*` stands for all columns. */
  columns: { name: string; as: string }[];
  embeds: Embed[];
  conditions: Condition[];
  order: Ordering[];
  limit: number | null;
  offset: number | null;
}

export interface Embed {
  /** A table, or a foreign key column of the row it hangs on. */
  target: string;
  as: string;
  hint: string | null;
  /** Rows without an embedded one are left out. */
  inner: boolean;
  rows: Selection;
}

function readFields(text: Scanner): Selection {
  const rows: Selection = { columns: [], embeds: [], conditions: [], order: [], limit: null, offset: null };
  text.list(() => {
    const first = text.name();
    const renamed = text.take(":");
    const name = renamed ? text.name() : first;
    const hints: string[] = [];
    while (text.take("!")) hints.push(text.name());
    if (!text.take("(")) {
      if (hints.length > 0) text.fail();
      rows.columns.push({ name, as: first });
      return;
    }
    const hint = hints.find((word) => word !== "inner" && word !== "left") ?? null;
    const inner = hints.includes("inner");
    rows.embeds.push({
      target: name,
      as: first,
      hint,
      inner,
      rows: text.deeper(bounds.levels, () => readFields(text)),
    });
    text.expect(")");
  });
  return rows;
}

function readOrder(value: string): Ordering[] {
  const text = new Scanner(value);
  const order = text.list(() => {
    const column = text.name();
    const descending = text.match(/\.(asc|desc)/y)?.[1] === "desc";
    const nulls = text.match(/\.nulls(first|last)/y)?.[1] as "first" | "last" | undefined;
    return { column, descending, nulls: nulls ?? null };
  });
  text.end();
  return order;
}

function readNumber(value: string): number {
  if (!/^\d{1,15}$/.test(value)) throw unreadable(`"${value}" as a number of rows`);
  return Number(value);
}

/** The embedded rows that the first part of a parameter's name speaks of. */
function embedded(rows: Selection, name: string): Selection {
  const embed = rows.embeds.find(({ as }) => as === name) ?? rows.embeds.find(({ target }) => target === name);
  if (!embed) throw new RestError(400, "PGRST108", `"${name}" is not embedded in this request`);
  return embed.rows;
}

function apply(rows: Selection, key: string, value: string): void {
  const text = new Scanner(key);
  const names = [text.name()];
  while (text.take(".")) names.push(text.name());
  text.end();
  const last = names.pop() ?? "";
  const isJunction = last === "or" || last === "and";
  const not = isJunction && names.at(-1) === "not";
  if (not) names.pop();
  const target = names.reduce(embedded, rows);
  if (isJunction) target.conditions.push(junction(last === "and", not, value));
  else if (last === "order") target.order = readOrder(value);
  else if (last === "limit") target.limit = readNumber(value);
  else if (last === "offset") target.offset = readNumber(value);
  else target.conditions.push(comparison(last, value));
}

/** The rows and all that are embedded in them. */
const allParts = (rows: Selection): Selection[] => [rows, ...rows.embeds.flatMap((embed) => allParts(embed.rows))];

const comparisonsIn = (condition: Condition): Comparison[] =>
  "parts" in condition ? condition.parts.flatMap(comparisonsIn) : [condition];

/** Each embedded table is a read of its own for every row, and each condition and value is compared with every row. */
function refuseTooMuch(rows: Selection): void {
  const parts = allParts(rows);
  const [own = [], ...embedded] = parts.map(({ conditions }) => conditions.flatMap(comparisonsIn));
  const values = [own, ...embedded].flat().flatMap((comparison) => comparison.values);
  const refuse = (count: number, most: number, what: string) => {
    if (count > most) throw unreadable(`more than ${most} ${what}`);
  };
  refuse(parts.length - 1, bounds.embedded, "embedded tables");
  refuse(parts.flatMap(({ columns }) => columns).length, bounds.fields, "fields");
  refuse(parts.flatMap(({ order }) => order).length, bounds.orders, "columns in an order");
  refuse(own.length, bounds.conditions, "conditions");
  refuse(embedded.flat().length, bounds.embeddedConditions, "conditions on embedded tables");
  refuse(values.length, bounds.listed, "listed values");
  refuse(Math.max(0, ...values.map(({ length }) => length)), bounds.compared, "characters in a value");
}

/** Reads the query of an address. */
export function readSelection(query: URLSearchParams): Selection {
  if (query.size > bounds.parts) throw unreadable(`more than ${bounds.parts} parts of the address`);
  const text = new Scanner(query.get("select") || "*");
  const rows = readFields(text);
  text.end();
  refuseTooMuch(rows); // already now: each condition is looked up among them
  for (const [key, value] of query) {
    if (key !== "select" && key !== "columns" && key !== "on_conflict") apply(rows, key, value);
  }
  refuseTooMuch(rows);
  return rows;
}

/** The names in `columns="a","b"` or `on_conflict=a,b`; null when the address has none. */
export function readNames(value: string | null): string[] | null {
  if (!value) return null;
  const text = new Scanner(value);
  const names = text.list(() => text.name());
  text.end();
  return names;
}
