import { digestOf } from "../server/state-name";

/** Group 1 catches quoted texts, which stay as they are, also where they contain "--". */
const withoutComments = (sql: string) => sql.replace(/('(?:[^']|'')*')|--[^\n]*/g, (_, text = "") => text);
const inOneLine = (sql: string) => sql.replace(/('(?:[^']|'')*')|\s+/g, (_, text = " ") => text).trim();
const statement = /(?:\$\$[\s\S]*?\$\$|'(?:[^']|'')*'|[^;$'])+/g;

/** A digest of the statements in SQL files. Comments, line breaks and order don't change it. */
export function digestOfStatements(files: string[]): string {
  const all = files.flatMap((text) => withoutComments(text).match(statement) ?? []).map(inOneLine);
  return digestOf([...new Set(all.filter(Boolean))].sort());
}
