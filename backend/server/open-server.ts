import { Database, type Transaction } from "./database";
import { locks, PostgresServer, ServerUnusable } from "./postgres-server";

const stateQuery = `
  select obj_description(to_regnamespace('readable'), 'pg_namespace') as schema,
    exists (select from pg_class where relnamespace = 'public'::regnamespace) as "isUsed"`;

/** Everything inside this one transaction. */
export const within = (transaction: Transaction): Database =>
  new Database({
    transaction: (work) => work(transaction),
    exec: (script) => transaction.query(`set local role none; ${script}`),
    listen: async () => async () => {},
    close: async () => {},
  });

async function fillOnce(transaction: Transaction, wanted: string, fill: (db: Database) => Promise<void>) {
  await transaction.query(`select pg_advisory_xact_lock(${locks.filling})`);
  const [found] = (await transaction.query(stateQuery)).rows;
  if (found?.schema === wanted) return;
  if (found?.schema) {
    throw new ServerUnusable(
      `its tables are those of another version. Nothing was changed. Name an empty database, or bring the tables up to date with backend/schema and then run: comment on schema readable is '${wanted}'`,
    );
  }
  if (found?.isUsed) throw new ServerUnusable("it holds something else. Name an empty one.");
  const db = within(transaction);
  await fill(db);
  await db.run(`comment on schema readable is '${wanted}'`);
}

/** Opens the database of a server. An empty one is filled, wholly or not at all; any other schema is left as it is. */
export async function openServer(
  url: string,
  schema: string,
  fill: (db: Database) => Promise<void>,
): Promise<Database> {
  const server = new PostgresServer(url);
  try {
    await server.transaction((transaction) => fillOnce(transaction, schema, fill));
    return new Database(server);
  } catch (error) {
    await server.close();
    throw error instanceof ServerUnusable ? error : new ServerUnusable((error as Error).message, error);
  }
}
