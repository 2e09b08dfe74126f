import { digestOfStatements } from "../schema/statements";
import { type Database, DatabaseUnusable, type Engine, type Row, within } from "./database";
import { dropEarlierTables, replaceTables } from "./move-rows";
import { locks } from "./postgres-server";

/** Makes everything in an empty database. Rows that `bringRows` brings stand in for the sample people. */
export type Fill = (db: Database, bringRows?: () => Promise<void>) => Promise<void>;

/** An embedded database of an earlier version remembers no statements, but has a copy of its sample data. */
const stateQuery = `
  select to_regclass('backend.statements') is not null or to_regclass('seed.copies') is not null as "isOurs",
    exists (select from pg_class where relnamespace = 'public'::regnamespace and relkind = 'r') as "isUsed",
    exists (select from pg_policy where polroles <> '{0}') as "hasRules", getdatabaseencoding() as encoding,
    pg_try_advisory_xact_lock(${locks.serving}) as "isFree"`;

/** Why a database can't be used, if so. */
function troubleIn({ isUsed, isOurs, hasRules, isFree, encoding }: Row, isEarlier: boolean): string | undefined {
  if (!isUsed) {
    if (encoding === "UTF8") return;
    return `it keeps texts as ${encoding}. Make it once more, with "encoding 'UTF8' template template0".`;
  }
  if (!isOurs) return "it holds something else. Name an empty one.";
  if (!hasRules) {
    return (
      'its row rules are missing, since the roles that they name, "anon", "authenticated" and "service_role", weren\'t there ' +
      'when it was restored. Restore it into an empty database, as docs/running-it.md says below "Backup".'
    );
  }
  if (isEarlier && !isFree) return "another backend runs on it, of a version with other tables. Stop that one first.";
}

/**
 * Fills an empty database. In one that other statements have made, new tables take over all rows; `beforehand` is called
 * first. Both happen wholly or not at all. Gives back the digest of the statements.
 */
export async function bringUpToDate(
  engine: Engine,
  schema: string[],
  fill: Fill,
  beforehand = () => {},
): Promise<string> {
  const wanted = digestOfStatements(schema);
  const inTurn = `select pg_advisory_xact_lock(${locks.filling})`;
  await engine.transaction(async (transaction) => {
    const { query, exec } = transaction;
    await exec(inTurn);
    const [found = {}] = (await query<Row>(stateQuery)).rows;
    await exec("create schema if not exists backend; create table if not exists backend.statements (digest text)");
    const made = (await query("select digest from backend.statements")).rows.map(({ digest }) => digest).join();
    const db = within(transaction);

    const trouble = troubleIn(found, made !== wanted);
    if (trouble) throw new DatabaseUnusable(trouble);
    if (found.isUsed && made === wanted) return;
    if (found.isUsed) {
      beforehand();
      console.log("The tables have changed. All rows move into new ones …");
      await replaceTables(transaction, (bringRows) => fill(db, bringRows));
    } else await fill(db);
    await db.run(
      `drop table backend.statements; create table backend.statements as select '${wanted}'::text as digest`,
    );
  });
  await engine.exec(`${inTurn}; ${dropEarlierTables}`);
  return wanted;
}
