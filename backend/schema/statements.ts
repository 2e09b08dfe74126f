import { digestOf } from "../server/state-name";

/** Texts, quoted or between dollar signs, as they are; group 1 catches them. */
const withoutComments = (sql: string) => sql.replace(/('(?:[^']|'')*')|--[^\n]*/g, (_, text = "") => text);
const inOneLine = (sql: string) => sql.replace(/('(?:[^']|'')*')|\s+/g, (_, text = " ") => text).trim();
const statement = /(?:\$\$[\s\S]*?\$\$|'(?:[^']|'')*'|[^;$'])+/g;

/** "table signals", "trigger a_guard on signals", "what signals hides", or how the statement begins. */
function nameOf(sql: string): string {
  const [, kind, name, table] = /^create (policy|trigger) (\w+) (?:.*? )?on (\S+)/.exec(sql) ?? [];
  if (kind) return `${kind} ${name} on ${table}`;
  const [, hiding] = /^select hide\('(\w+)'/.exec(sql) ?? [];
  if (hiding) return `what ${hiding} hides`;
  return (/^(?:create )?(view \S+|[^($=']*[^($=' ])/.exec(sql)?.[1] ?? sql).replace(/^do$/, "a do block").slice(0, 80);
}

/** The statements of SQL files with their names, by what they say: comments and line breaks say nothing. */
export function statementsIn(files: string[]): Map<string, string> {
  const all = files.flatMap((text) => withoutComments(text).match(statement) ?? []).map(inOneLine);
  return new Map(all.filter(Boolean).map((sql) => [digestOf([sql]), nameOf(sql)]));
}
