/*
 * Calls the SQL functions behind the money, growth and people figures as signed-up people and
 * compares whole results. Set-up rows go in through the service connection, while figures are read
 * as a chosen person, so that access rules take part. One database serves all the tests and isn't
 * reset between them, so order matters: the growth figures need the creation date that the first
 * test gives Ben, and the signal count needs the provider it inserts.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import type { Database } from "../server/database";
import { openSchema, type Person, signUp } from "./test-database";

let db: Database;
let people: Record<"boss" | "clerk" | "ana" | "ben" | "cleo" | "dan", Person>;

const rows = (statement: string, ...values: string[]) => db.service((sql) => sql(statement, values));
const as = (who: Person, statement: string) => db.as(who, (sql) => sql(statement));

// The boss gets wide access from an admin role, while the clerk is staff with a view of
// transactions alone. The other four get no rights here.
beforeAll(async () => {
  db = await openSchema();
  people = await signUp(db, "boss", "clerk", "ana", "ben", "cleo", "dan");
  await rows("insert into user_roles (user_id, role) values ($1::uuid, 'admin')", people.boss.id);
  await rows(
    `with hired as (insert into staff_members (user_id) values ($1::uuid) returning id)
     insert into staff_permissions (staff_id, module, can_view) select id, 'transactions', true from hired`,
    people.clerk.id,
  );
});
afterAll(() => db.close());

it("counts what is paid each month: plans of premium members or those with an end to come, at their price, and subscriptions at the provider's", async () => {
  const { boss, ana, ben, cleo, dan } = people;
  // Tier, expiry and since are spliced in as SQL text, so an expiry can be an expression such as
  // now() or null; only the id is bound.
  const plan = (who: Person, tier: string, expiry: string, since = "now()") =>
    rows(
      `update profiles set subscription_tier = '${tier}', subscription_expiry = ${expiry}, created_at = ${since} where user_id = $1::uuid`,
      who.id,
    );
  await plan(ana, "pro", "now() + interval '1 day'");
  await plan(ben, "pro", "now() + interval '1 year'", "now() - interval '8 days'");
  await plan(cleo, "elite", "now()");
  await plan(dan, "elite", "null");
  await rows("update profiles set is_premium = true, subscription_tier = 'gift' where user_id = $1::uuid", boss.id);
  await rows("update profiles set is_premium = true where user_id = $1::uuid", dan.id);
  // Of these three subscriptions just Ana's counts: Ben's is active but past its end, and Cleo's
  // is cancelled.
  await rows(
    `with p as (insert into providers (user_id, name, subscription_price) values ($1::uuid, 'Dan', 49.5) returning id)
     insert into provider_subscriptions (user_id, provider_id, status, expires_at)
     select who::uuid, id, status, expires_at::timestamptz from p, (values
       ($2, 'active', '2126-01-01'), ($3, 'active', '2026-01-01'), ($4, 'cancelled', null)) s (who, status, expires_at)`,
    dan.id,
    ana.id,
    ben.id,
    cleo.id,
  );
  const read = (choice: string) =>
    `select source, payers::int, amount::float8, before::float8 from recurring_revenue(${choice})`;
  const providers = { source: "providers", payers: 1, amount: 49.5, before: 0 };
  // Ana and Ben pay 89 each. Seven days ago only Ben, created eight days back, was there, hence 89
  // before.
  const pro = { source: "pro", payers: 2, amount: 178, before: 89 };
  // Dan counts without an end because he is premium; Cleo, whose plan ended at now(), doesn't.
  const [gift, elite] = [
    { source: "gift", payers: 1, amount: 0, before: 0 },
    { source: "elite", payers: 1, amount: 199, before: 0 },
  ];
  expect(await as(boss, read("7"))).toEqual([gift, providers, pro, elite]);
  expect(await as(boss, read("7, true"))).toEqual([providers, pro]);
  expect(await as(cleo, read("7, true"))).toEqual([]);
});

it("adds up only what its caller finds, by the days of a zone", async () => {
  const { boss, clerk, ana } = people;
  // Berlin is an hour ahead of UTC in early March, so 22:59Z is still 9 March there and 23:00Z
  // opens 10 March. VN-2 and VN-3 therefore add up to 60, apart from VN-1.
  await rows(`insert into payment_transactions (transaction_id, user_name, amount, status, payment_method, created_at) values
    ('VN-1', 'Ana', 10, 'completed', 'paypal', '2027-03-09T22:59Z'), ('VN-2', 'Ana', 20, 'completed', null, '2027-03-09T23:00Z'),
    ('VN-3', 'Ben', 40, 'completed', null, '2027-03-10T12:00Z'), ('VN-4', 'Ben', 80, 'failed', null, '2027-03-10T12:00Z')`);
  await rows("insert into payment_refunds (refund_amount) values (5)");
  const sums = async (who: Person, choice: string) =>
    (
      await as(
        who,
        `select of_table, status, since, entries::int, amount::float8
         from sum_money('{payment_transactions, payment_refunds}', ${choice}) order by of_table, since, status`,
      )
    ).map(({ of_table, status, since, entries, amount }) =>
      [of_table.replace("payment_", ""), status, since?.toISOString().slice(0, 16), entries, amount].join(" "),
    );
  expect(
    await sums(boss, "_by => 'day', _zone => 'Europe/Berlin', _since => '2027-03-01', _until => '2027-04-01'"),
  ).toEqual([
    "transactions completed 2027-03-08T23:00 1 10",
    "transactions completed 2027-03-09T23:00 2 60",
    "transactions failed 2027-03-09T23:00 1 80",
  ]);
  // Some servers don't know the earlier name of a time zone, as this one doesn't know "Nowhere".
  const india = "_by => 'day', _zone => 'Asia/Nowhere', _offset => -330, _statuses => '{completed}'";
  // An offset of -330 minutes starts the day at 18:30Z of the date before, so Ben's payment at
  // 12:00Z on 10 March belongs to the day begun on 9 March.
  expect(await sums(boss, `${india}, _named => '%ben%'`)).toEqual(["transactions completed 2027-03-09T18:30 1 40"]);
  // Without _by there is no since, which join renders as nothing, hence the double space. Ana's
  // payments stay two rows, as their methods differ.
  expect(await sums(boss, "_statuses => '{completed}', _named => '%ana%'")).toEqual([
    "transactions completed  1 10",
    "transactions completed  1 20",
  ]);
  expect(await sums(boss, "_statuses => '{pending}'")).toEqual(["refunds pending  1 5"]);
  // The pending refund is missing because the clerk's right covers transactions alone.
  expect(await sums(clerk, "_statuses => '{pending, failed}'")).toEqual(["transactions failed  1 80"]);
  expect(await sums(ana, "_by => null")).toEqual([]);
});

it("counts people by when they were last here", async () => {
  const { boss, ana, ben, cleo, dan } = people;
  for (const [who, ago] of [
    [ana, "23 hours"],
    [ben, "6 days"],
    [cleo, "15 days"],
    [dan, "91 days"],
  ] as const) {
    await rows(`update profiles set last_visit_at = now() - interval '${ago}' where user_id = $1::uuid`, who.id);
  }
  await rows(
    "insert into referrals (referrer_id, referred_id, status) values ($1::uuid, $2::uuid, 'completed')",
    ana.id,
    ben.id,
  );
  // Only Ben isn't new. Ana came within a day, Ana and Ben within a week, and Dan's 91 days count
  // as churned while Cleo's 15 don't.
  expect(
    await as(
      boss,
      `select users::int, new_users::int, daily::int, weekly::int, churned::int, referrals::int, completed_referrals::int
       from growth_figures(now() - interval '7 days')`,
    ),
  ).toEqual([{ users: 6, new_users: 5, daily: 1, weekly: 2, churned: 1, referrals: 1, completed_referrals: 1 }]);
});

it("counts all signals, whoever of the staff asks", async () => {
  await rows("update providers set total_signals = 7");
  expect(await as(people.clerk, "select count_signals()::int as signals")).toEqual([{ signals: 7 }]);
});

it("finds people by name or by a role of theirs, a page at a time, with the ban that holds", async () => {
  const { boss, ana, ben, cleo } = people;
  const name = (who: Person, full_name: string) =>
    rows("update profiles set full_name = $2 where user_id = $1::uuid", who.id, full_name);
  await name(ana, "Ana Adminski");
  await name(ben, "Ben");
  await name(cleo, "Cleo");
  await rows("insert into user_bans (user_id, reason, ban_type) values ($1::uuid, 'Insults', 'permanent')", ana.id);
  await rows("insert into user_bans (user_id, reason, expires_at) values ($1::uuid, 'Spam', '2026-01-01')", ben.id);
  const found = async (choice: string) =>
    (await as(boss, `select full_name, roles, ban, total::int from people_with_roles(${choice})`)).map(
      ({ full_name, roles, ban, total }) => [full_name, roles.join(), ban?.reason, total].join(" "),
    );
  // With true, a role matches too, which adds the nameless boss. The total counts all matches, not
  // the page, and Ben's expired ban isn't shown.
  expect(await found("'%ADMIN%', false, 0, 50")).toEqual(["Ana Adminski  Insults 1"]);
  expect(await found("'%admin%', true, 0, 50")).toEqual(["Ana Adminski  Insults 2", " admin  2"]);
  expect(await found("'%%', false, 1, 1")).toEqual(["Ben   3"]);
});
