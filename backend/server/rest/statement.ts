import { bounds } from "../bounds";
import { quote, type Table } from "./catalogue";
import type { Comparison, Condition, Operator } from "./conditions";
import { unknownColumn, unreadable } from "./errors";

/** A statement in the making: the values that it binds, and names for the tables it reads. */
export class Statement {
  readonly values: string[] = [];
  private aliases = 0;

  /** Text of the caller enters a statement only here, as a value. The type comes from the catalogue. */
  bind(value: string, type: string): string {
    this.values.push(value);
    return `($${this.values.length}::text)::${type}`;
  }

  alias(): string {
    return `t${this.aliases++}`;
  }
}

/**
 * A condition that refuses a read once it has taken too long. The embedded database has no time limit of its own, so
 * each row asks: otherwise a pattern over long texts, or many embedded rows, would keep everybody else waiting for half
 * a minute.
 */
export const inTime = `(clock_timestamp() < (
  select case when current_setting('statement_timeout') = '0' and current_setting('role') <> 'service_role'
    then least(statement_timestamp() + interval '${bounds.seconds.embedded}', now() + interval '${bounds.seconds.turn}')
    else 'infinity' end
) or auth.refuse_read('takes too long'))`;

const signs: Partial<Record<Operator, string>> = {
  eq: "=",
  neq: "<>",
  gt: ">",
  gte: ">=",
  lt: "<",
  lte: "<=",
  cs: "@>",
  cd: "<@",
  ov: "&&",
};
const states = new Map([
  ["null", "null"],
  ["true", "true"],
  ["false", "false"],
]);

export function typeOf(table: Table, column: string): string {
  const type = table.columns.get(column);
  if (!type) throw unknownColumn(column, table.name);
  return type;
}

/** A list as the database writes it; quoted values are never taken for its marks or for null. */
const arrayText = (values: string[]) =>
  `{${values.map((value) => `"${value.replace(/[\\"]/g, String.raw`\$&`)}"`).join()}}`;

const mostWildcards = 100;

/** These compare each entry of one list with each entry of the other. */
const ofLists: Operator[] = ["cs", "cd", "ov"];

/** For a condition that takes long at a single row. Only within a `case` does the database look at the clock first. */
const timed = (condition: string): string => `case when ${inTime} then ${condition} end`;

function compare(statement: Statement, table: Table, alias: string, { column, operator, values }: Comparison): string {
  const type = typeOf(table, column);
  const left = `${alias}.${quote(column)}`;
  if (operator === "in") {
    // As a subquery, or the database reads the list anew for each row.
    return `${left} = any ((select ${statement.bind(arrayText(values), `${type}[]`)})::${type}[])`;
  }
  const [value = ""] = values;
  if (operator === "is") {
    const state = states.get(value.toLowerCase());
    if (!state) throw unreadable(`"is.${value}"`);
    return `${left} is ${state}`;
  }
  if (operator === "like" || operator === "ilike") {
    const pattern = value.replaceAll("*", "%"); // in an address a star may stand for the per cent sign
    // The database goes one call deeper for each wildcard, and an exhausted stack ends its work for everybody.
    if (pattern.split("%").length > mostWildcards + 1) throw unreadable(`more than ${mostWildcards} wildcards`);
    return timed(`${left} ${operator} ${statement.bind(pattern, "text")}`);
  }
  const compared = `${left} ${signs[operator]} ${statement.bind(value, type)}`;
  return ofLists.includes(operator) ? timed(compared) : compared;
}

function conditionSql(statement: Statement, table: Table, alias: string, condition: Condition): string {
  const text =
    "parts" in condition
      ? condition.parts
          .map((part) => conditionSql(statement, table, alias, part))
          .join(condition.all ? " and " : " or ")
      : compare(statement, table, alias, condition);
  return `${condition.not ? "not " : ""}(${text})`;
}

export const conditionsSql = (statement: Statement, table: Table, alias: string, conditions: Condition[]): string[] =>
  conditions.map((condition) => conditionSql(statement, table, alias, condition));
