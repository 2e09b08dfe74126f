import type { Database } from "../server/database";

const functionsQuery =
  "select proname as name, prosrc as body from pg_proc where pronamespace = 'public'::regnamespace";

const triggersQuery = `
  select c.relname as "table", p.proname as function
    from pg_trigger t join pg_class c on c.oid = t.tgrelid join pg_proc p on p.oid = t.tgfoid
   where not t.tgisinternal and c.relnamespace = 'public'::regnamespace and p.pronamespace = 'public'::regnamespace
   order by c.relname, t.tgname`;

const written = /\b(?:insert into|update|delete from) (\w+)/g;
const called = /\b(\w+)\(/g;

const names = (text: string, pattern: RegExp): string[] => [...text.matchAll(pattern)].map(([, name]) => name ?? "");

/** For each table the others that its triggers write, and theirs in turn, as a constant for the pages. */
export async function triggerEffects(db: Database): Promise<string> {
  const [functions, triggers, tables] = await db.service(async (sql) => [
    new Map((await sql(functionsQuery)).map(({ name, body }) => [name, body])),
    await sql(triggersQuery),
    new Set((await sql("select relname from pg_class where relkind = 'r'")).map(({ relname }) => relname)),
  ]);
  /** Everything that can be reached from a name, step by step. */
  const reach = (from: string, next: (name: string) => string[], found = new Set<string>()): string[] => {
    for (const name of next(from)) if (!found.has(name)) reach(name, next, found.add(name));
    return [...found];
  };
  const bodyOf = (name: string): string => functions.get(name) ?? "";
  const calls = (name: string) => names(bodyOf(name), called).filter((one) => functions.has(one));
  const writes = (table: string) =>
    triggers
      .filter((trigger) => trigger.table === table)
      .flatMap((trigger) => [trigger.function, ...reach(trigger.function, calls)])
      .flatMap((name) => names(bodyOf(name), written))
      .filter((name) => tables.has(name));
  const effects = [...new Set(triggers.map(({ table }) => table))].flatMap((table) => {
    const others = reach(table, writes)
      .filter((name) => name !== table)
      .sort();
    return others.length > 0 ? `  ${table}: ${JSON.stringify(others)},` : [];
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
