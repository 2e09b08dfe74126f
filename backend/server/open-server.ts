import { statementsIn } from "../schema/statements";
import { bounds } from "./bounds";
import { Database, type Transaction } from "./database";
import { locks, PostgresServer, ServerUnusable } from "./postgres-server";

/** Everything inside this one transaction. */
export const within = (transaction: Transaction): Database =>
  new Database({
    transaction: (work) => work(transaction),
    exec: (script) => transaction.query(`set local role none; ${script}`),
    listen: async () => async () => {},
    close: async () => {},
  });

const stateQuery = `
  select to_regclass('backend.statements') is not null as "isOurs", getdatabaseencoding() as encoding,
    exists (select from pg_class where relnamespace = 'public'::regnamespace and relkind = 'r') as "isUsed"`;

/** A database remembers the statements that made it. An empty memory takes the word of whoever emptied it. */
const remember = `
  insert into backend.statements select digest, name from json_to_recordset(($1::text)::json) as s (digest text, name text)`;

/** In which statements two states differ, the first few by name. */
function differences(one: Map<string, string>, other: Map<string, string>): string {
  const only = (some: Map<string, string>, rest: Map<string, string>) =>
    [...some].filter(([digest]) => !rest.has(digest)).map(([, name]) => name);
  const names = [...new Set([...only(one, other), ...only(other, one)])];
  const shown = names.slice(0, 8).join(", ");
  return names.length > 8 ? `${shown} and ${names.length - 8} more` : shown;
}

async function fillOnce(transaction: Transaction, wanted: Map<string, string>, fill: (db: Database) => Promise<void>) {
  await transaction.query(`select pg_advisory_xact_lock(${locks.filling})`);
  const [found] = (await transaction.query(stateQuery)).rows;
  const memory = JSON.stringify([...wanted].map(([digest, name]) => ({ digest, name })));
  if (!found?.isOurs) {
    if (found?.isUsed) throw new ServerUnusable("it holds something else. Name an empty one.");
    if (found?.encoding !== "UTF8") {
      throw new ServerUnusable(
        `it keeps texts as ${found?.encoding}. Make it once more, with "encoding 'UTF8' template template0".`,
      );
    }
    const db = within(transaction);
    await fill(db);
    await db.run(
      "create schema backend; create table backend.statements (digest text primary key, name text not null)",
    );
    await transaction.query(remember, [memory]);
    return;
  }
  const { rows } = await transaction.query("select digest, name from backend.statements");
  if (rows.length === 0) await transaction.query(remember, [memory]);
  const changed = rows.length > 0 && differences(new Map(rows.map(({ digest, name }) => [digest, name])), wanted);
  if (changed) {
    throw new ServerUnusable(
      `its schema and backend/schema differ in: ${changed}. Nothing was changed. How to bring it up to date stands in README.md, "After an update".`,
    );
  }
}

/**
 * Opens the database of a server. An empty one is filled, wholly or not at all; one with another schema than that of the
 * given files is left as it is.
 */
export async function openServer(
  url: string,
  schema: string[],
  fill: (db: Database) => Promise<void>,
): Promise<Database> {
  const server = new PostgresServer(url);
  try {
    await server.transaction((transaction) => fillOnce(transaction, statementsIn(schema), fill));
    return new Database(server, bounds.seconds.server);
  } catch (error) {
    await server.close();
    throw error instanceof ServerUnusable ? error : new ServerUnusable((error as Error).message, error);
  }
}
