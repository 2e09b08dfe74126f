import type { Database } from "./database";
import type { Settings } from "./settings";
import { hashPassword, passwordMatches } from "./sign-in/passwords";

export const usualDemoPassword = "Vornacle-demo-1";

const unchanged = "coalesce(encrypted_password, sample_password) = sample_password";

const taken = `select id from auth.users
  where sample_password is not null and (encrypted_password is not null or email not like '%@vornacle.test')`;

/**
 * Whoever took over a sample account, with an address or a password of their own, goes on as a member like any other: without
 * its roles and a provider's made-up record, whose tips would be paid out, and with papers that somebody has yet to look at.
 */
const partTaken = `
  delete from user_roles where user_id in (${taken});
  delete from staff_members where user_id in (${taken});
  update kyc_submissions set status = 'pending' where status = 'approved' and user_id in (${taken});
  select leave_record(id) from (${taken}) taken;
  update auth.users set sample_password = null where id in (${taken})`;

/**
 * The sample's usual password stands in this code. It opens sample accounts while there are sample data, and none where
 * those are off. DEMO_PASSWORD takes its place.
 */
export async function settleSampleAccounts(db: Database, { sampleData, demoPassword }: Settings): Promise<void> {
  const find = `select sample_password as known from auth.users where ${unchanged} limit 1`;
  const [sample] = await db.service((sql) => sql<{ known: string }>(find));
  const wanted = sample && demoPassword ? await hashPassword(demoPassword, sample.known) : sample?.known;
  const password = (sampleData && wanted) || null;
  await db.service(async (sql) => {
    await sql(`select shut_out(id) from auth.users where ${unchanged} and encrypted_password <> coalesce($1, '')`, [
      password,
    ]);
    await sql(
      `update auth.users set encrypted_password = $1, sample_password = coalesce($1, sample_password)
       where ${unchanged} and encrypted_password is distinct from $1`,
      [password],
    );
  });
  if (!sampleData) await db.run(partTaken);
}

/** Those of the named sample accounts that a password opens. */
export async function accountsOpenTo(db: Database, password: string, names: string[]): Promise<string[]> {
  const found = await db.service((sql) =>
    sql(
      `select name, encrypted_password from unnest(($1::text)::text[]) with ordinality as named (name, place)
       join auth.users on email = name || '@vornacle.test'
       where encrypted_password = sample_password order by place`,
      [`{${names}}`],
    ),
  );
  const isRight = found[0] && (await passwordMatches(password, found[0].encrypted_password));
  return isRight ? found.map(({ name }) => name) : [];
}
