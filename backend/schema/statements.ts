import { digestOf } from "../server/state-name";

/** Texts, quoted or between dollar signs, as they are; group 1 catches them. */
const withoutComments = (sql: string) => sql.replace(/('(?:[^']|'')*')|--[^\n]*/g, (_, text = "") => text);
const inOneLine = (sql: string) => sql.replace(/('(?:[^']|'')*')|\s+/g, (_, text = " ") => text).trim();
const statement = /(?:\$\$[\s\S]*?\$\$|'(?:[^']|'')*'|[^;$'])+/g;

/** Stands for the statements of SQL files, by what they say: comments, line breaks and order say nothing. */
export function digestOfStatements(files: string[]): string {
  const all = files.flatMap((text) => withoutComments(text).match(statement) ?? []).map(inOneLine);
  return digestOf([...new Set(all.filter(Boolean))].sort());
}
