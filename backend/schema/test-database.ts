import type { Caller, Database } from "../server/database";
import { locks } from "../server/postgres-server";
import { openCopy } from "../testing/database-copy";

/** A signed-in user of a test; hand it to `db.as`. */
export interface Person extends Caller {
  id: string;
}

/** Gives plans fixed prices, so that tests hold when the real ones change. */
export async function fixPrices(db: Database, trader = 39): Promise<Database> {
  await db.run(`
    select pg_advisory_xact_lock(${locks.filling}); -- several backends of one test begin at once
    create or replace function plan_prices() returns table (tier text, usd numeric, btc numeric, eth numeric)
    language sql immutable as $$
      values ('trader', ${trader}, 0.00060, 0.0156), ('pro', 89, 0.00137, 0.0356), ('elite', 199, 0.00306, 0.0796)
    $$`);
  return db;
}

/** The whole schema, without any people. */
export const openSchema = async (): Promise<Database> => fixPrices(await openCopy("schema"));

/** Signs people up with a confirmed address: `const { ana, ben } = await signUp(db, "ana", "ben")`. */
export async function signUp<Name extends string>(db: Database, ...names: Name[]): Promise<Record<Name, Person>> {
  const people = {} as Record<Name, Person>;
  for (const name of names) {
    const [user] = await db.service((sql) =>
      sql("insert into auth.users (email, email_confirmed_at) values ($1, now()) returning id", [
        `${name}@vornacle.test`,
      ]),
    );
    people[name] = { id: user?.id, role: "authenticated", claims: { sub: user?.id } };
  }
  return people;
}

/** The error of a row rule, a guard or a missing grant. */
export const refusal = { code: "42501" };
