import { Scanner } from "./scanner";

const operators = ["eq", "neq", "gt", "gte", "lt", "lte", "like", "ilike", "is", "in", "cs", "cd", "ov"] as const;
export type Operator = (typeof operators)[number];

export interface Comparison {
  not: boolean;
  column: string;
  operator: Operator;
  /** Several for `in`, one for all others. */
  values: string[];
}

export interface Junction {
  not: boolean;
  all: boolean;
  parts: Condition[];
}

export type Condition = Comparison | Junction;

/**
 * A list in braces, whose commas do not end the value. An escaped quote opens no text inside of quotes nor outside, or each
 * of many braces would be looked for up to the end.
 */
const braces = /\{(?:[^"\\{}]|\\.|"(?:[^"\\]|\\.)*")*\}(?=[,)])/sy;

function readList(text: Scanner): string[] {
  text.expect("(");
  if (text.take(")")) return [];
  const values = text.list(() => text.value());
  text.expect(")");
  return values;
}

/** `not.eq.5` and the like. Alone in a parameter a value is taken as it stands, inside `or()` it may be quoted. */
function readComparison(text: Scanner, column: string, alone: boolean): Comparison {
  const not = text.take("not.");
  const name = text.match(/[a-z]+/y)?.[0];
  const operator = operators.find((known) => known === name) ?? text.fail();
  text.expect(".");
  if (operator === "in") return { not, column, operator, values: readList(text) };
  const value = alone ? text.rest() : (text.match(braces)?.[0] ?? text.value());
  return { not, column, operator, values: [value] };
}

function readPart(text: Scanner): Condition {
  const junction = text.match(/(not\.)?(and|or)(?=\()/y);
  if (junction) return readJunction(text, junction[2] === "and", junction[1] !== undefined);
  const column = text.name();
  text.expect(".");
  return readComparison(text, column, false);
}

function readJunction(text: Scanner, all: boolean, not: boolean): Junction {
  text.expect("(");
  const parts = text.deeper(10, () => text.list(() => readPart(text)));
  text.expect(")");
  return { not, all, parts };
}

/** The filter in a parameter `<column>=<operator>.<value>`. */
export function comparison(column: string, value: string): Condition {
  const text = new Scanner(value);
  const read = readComparison(text, column, true);
  text.end();
  return read;
}

/** The filters in a parameter `or=(…)`, `and=(…)` or `not.or=(…)`. */
export function junction(all: boolean, not: boolean, value: string): Condition {
  const text = new Scanner(value);
  const read = readJunction(text, all, not);
  text.end();
  return read;
}
