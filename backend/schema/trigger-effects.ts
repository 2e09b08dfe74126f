import type { Database } from "../server/database";

/** Functions of the same name count as one, with all their bodies. */
const functionsQuery = `
  select p.proname as name, string_agg(coalesce(pg_get_function_sqlbody(p.oid), p.prosrc), ';') as body
    from pg_proc p join pg_namespace n on n.oid = p.pronamespace
   where n.nspname not in ('pg_catalog', 'information_schema') group by 1`;

const triggersQuery = `
  select tgrelid::regclass::text as "table", p.proname as function
    from pg_trigger join pg_proc p on p.oid = tgfoid where not tgisinternal order by 1, tgname`;

/** `isClosed` tables are read by the backend alone, so pages needn't hear of their changes. */
const tablesQuery = `
  select oid::regclass::text as name, not exists (
      select from pg_policy where polrelid = c.oid and polcmd in ('r', '*') and polroles <> array['service_role'::regrole::oid]
    ) as "isClosed"
    from pg_class c where relkind = 'r'`;

/** What `plain` takes out or changes: comments, texts, quoted names and words. */
const parts = /--.*|\/\*[\s\S]*?\*\/|\be'(?:\\.|[^'\\])*'|'[^']*'|(\$\w*\$)[\s\S]*?\1|"[^"]+"|\w+/gi;

/** The body of a function without comments and texts, its words in lower case and single blanks between them. */
export const plain = (body: string): string =>
  body
    .replace(parts, (part) => {
      if (part.startsWith('"')) return part.slice(1, -1);
      return /^\w+$/.test(part) ? part.toLowerCase() : " ";
    })
    .replace(/\s+/g, " ")
    .replace(/ ?\. ?/g, ".");

/**
 * Finds each statement that writes, and its table. "for update" and "do update" are left out. A statement of another
 * form is found without a table, which is then an error.
 */
const writing =
  /(?<!\b(?:for|key|do) )\b(?:(?:insert into|merge into|delete from|update)(?: only)? ([\w.]+)|insert|merge|delete|update|truncate|execute)\b/g;

/** The tables that a plain body writes by itself. */
export function tablesWrittenBy(name: string, body: string, tables: Pick<Set<string>, "has">): string[] {
  return [...body.matchAll(writing)].map(([statement, named = ""]) => {
    const table = named.replace(/^public\./, "");
    if (tables.has(table)) return table;
    throw new Error(
      `A trigger calls the function ${name}, and which table it writes with "${statement}" can't be told`,
    );
  });
}

/** Everything that can be reached from a name, step by step. */
function reach(from: string, next: (name: string) => string[], found = new Set<string>()): string[] {
  for (const name of next(from)) if (!found.has(name)) reach(name, next, found.add(name));
  return [...found];
}

/** For each table the others that its triggers write, and theirs in turn, as a constant for the pages. */
export async function triggerEffects(db: Database): Promise<string> {
  const [functions, triggers, tables] = await db.service(async (sql) => [
    new Map((await sql(functionsQuery)).map(({ name, body }) => [name, plain(body)])),
    await sql(triggersQuery),
    new Map((await sql(tablesQuery)).map(({ name, isClosed }) => [name, isClosed])),
  ]);
  const bodyOf = (name: string): string => functions.get(name) ?? "";
  const calls = (name: string) =>
    [...bodyOf(name).matchAll(/(\w+) ?\(/g)].map(([, one = ""]) => one).filter((one) => functions.has(one));
  const writes = (table: string) =>
    triggers
      .filter((trigger) => trigger.table === table)
      .flatMap((trigger) => [trigger.function, ...reach(trigger.function, calls)])
      .flatMap((name) => tablesWrittenBy(name, bodyOf(name), tables));
  const effects = [...new Set(triggers.map(({ table }) => table))].flatMap((table) => {
    const others = reach(table, writes)
      .filter((name) => name !== table && !name.includes(".") && !tables.get(name))
      .sort();
    return others.length > 0 && !table.includes(".") ? `  ${table}: ${JSON.stringify(others)},` : [];
  });
  return [
    "// Made from the database schema by `npm run types`. Not to be edited.",
    'import type { Table } from "./database.gen";',
    "",
    "/** What the database's triggers change with a table. */",
    "export const triggerEffects: { [changed in Table]?: readonly Table[] } = {",
    ...effects,
    "};",
  ].join("\n");
}
