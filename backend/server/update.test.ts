import { mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { settleDueDates } from "../engine/due-dates";
import { newInstallation } from "../testing/new-installation";
import { Database, type Row } from "./database";
import { restoreSeed } from "./dev/seed-copy";
import { openDatabase } from "./open-database";
import { PostgresServer } from "./postgres-server";
import { type Settings, settingsFrom } from "./settings";

/** Stands at the end of earlier-rows.sql. */
const furtherRows = vi.hoisted(() => ({ script: "" }));
vi.mock("node:fs/promises", async (original) => {
  const files = await original<typeof import("node:fs/promises")>();
  const readFile = async (file: URL, encoding: "utf8") =>
    (await files.readFile(file, encoding)) + (`${file}`.endsWith("/earlier-rows.sql") ? furtherRows.script : "");
  return { ...files, readFile };
});

let settings: Settings;
let remove: () => Promise<void>;
beforeAll(async () => {
  const place = await newInstallation();
  settings = { ...settingsFrom({}), ...place.settings };
  remove = place.remove;
});
afterAll(() => remove());

/** Works in the database as somebody else has left it, whether the present version takes it or not. */
async function inDatabase<T>(work: (db: Database) => Promise<T>): Promise<T> {
  const { databaseUrl, dataDir } = settings;
  const db = databaseUrl ? new Database(new PostgresServer(databaseUrl, 1)) : await Database.open(join(dataDir, "db"));
  return work(db).finally(() => db.close());
}

const rowsOf = async (db: Database, statement: string): Promise<Row[]> =>
  (await db.engine.transaction((sql) => sql.query(statement))).rows;

/** A digest of each table's rows, whatever the order of its columns. */
const digests = (db: Database) =>
  db.engine.transaction(async ({ query }) => {
    const { rows } = await query(
      "select schemaname || '.' || tablename as name from pg_tables where schemaname in ('auth', 'public', 'storage')",
    );
    const found: Record<string, string> = {};
    for (const { name } of rows) {
      const [table] = (
        await query(
          `select md5(string_agg(r, '' order by r)) as rows from (select to_jsonb(t)::text as r from ${name} t) s`,
        )
      ).rows;
      found[name] = table?.rows;
    }
    return found;
  });

const roles = "unnest('{anon, authenticated, service_role}'::text[]) role";

/** How much holds between the rows, and for those who change them. */
const rules = `
  select (select count(*)::int from pg_policy) as policies,
    (select count(*)::int from pg_constraint where convalidated) as constraints,
    (select count(*)::int from pg_trigger where tgenabled = 'O') as triggers,
    (select array_agg(role || has_schema_privilege(role, n.oid, 'usage') || nspname order by role, nspname)
      from pg_namespace n, ${roles} where nspname !~ '^pg_') as "mayEnter",
    (select count(*)::int from pg_class c, ${roles} where has_table_privilege(role, c.oid, 'select')) as "mayRead",
    (select count(*)::int from pg_proc p, ${roles} where has_function_privilege(role, p.oid, 'execute')) as "mayCall"`;

const open = () => openDatabase(settings);
const changed = "update backend.statements set digest = 'of an earlier version'";

it("moves all rows of an earlier version into the new tables", async () => {
  const made = await open();
  await made.run("insert into auth.outbox (recipient, kind) values ('a@vornacle.test', 'signup')");
  const [rows, held] = [await digests(made), await rowsOf(made, rules)];
  await made.close();

  await inDatabase((db) =>
    db.run(`${changed};
      alter table signals add column mood text default 'calm'; -- which nobody has changed
      alter table auth.users drop column has_rival_passwords, drop column sample_password;
      alter table providers alter column tier drop expression;
      delete from platform_settings where key = 'min_payout_threshold';
      alter table platform_settings disable trigger user;
      update platform_settings set value = 'Ours' where key = 'platform_name';
      update live_streams set status = 'scheduled' where status = 'idle';
      alter table provider_violations drop column open_until;
      alter table providers disable trigger user;
      update providers p set active_violation_count =
        (select count(*) from provider_violations where provider_id = p.id and status = 'pending');
      update profiles set avatar_url = 'https://evil.test/seen.png';
      drop table provider_earnings;
      alter table referrals drop column program_id;
      create table forgotten (id integer)`),
  );
  const updated = await open();
  const anything = expect.anything();
  expect(await digests(updated)).toEqual({
    ...rows,
    "public.platform_settings": anything,
    "public.provider_violations": anything,
    "public.referrals": anything,
  });
  expect(await rowsOf(updated, rules)).toEqual(held);
  const settingsQuery =
    "select value from platform_settings where key in ('min_payout_threshold', 'platform_name') order by key";
  expect(await rowsOf(updated, settingsQuery)).toEqual([{ value: "10" }, { value: "Ours" }]);
  await updated.run("insert into auth.outbox (recipient, kind) values ('b@vornacle.test', 'signup')"); // has a number of its own
  if (!settings.databaseUrl) {
    await restoreSeed(updated);
    expect((await digests(updated))["public.signals"]).toEqual(rows["public.signals"]);
  }
  await updated.close();
});

/** Days ago, and what was paid then; the plan that an earlier version gave for it, and when that ends or ended. */
const earlierPayers = [
  {
    who: "eaten",
    paid: { 100: "Pro (Annual)", 60: "Elite" },
    plan: "elite",
    until: "month of 60",
    is: "pro for year of 100",
  },
  {
    who: "refunded",
    paid: { 10: "Pro", 5: "Elite" },
    back: 5,
    plan: "elite",
    until: "month of 5",
    is: "pro for month of 10",
  },
  { who: "all back", paid: { 5: "Elite" }, back: 5, plan: "elite", until: "month of 5", is: null },
  { who: "cancelled", paid: { 100: "Pro (Annual)", 60: "Elite" }, plan: "elite", until: "day of 50", is: null },
  { who: "cheaper since", paid: { 9: "Elite", 5: "Pro" }, plan: "pro", until: "month of 5", is: "pro for month of 5" },
  { who: "given", paid: { 90: "Trader" }, plan: "pro", until: "year of 20", is: "pro for year of 20" },
];

it("leaves everybody the plan that they have paid for, and not got back or cancelled", async () => {
  const at = (when: string) => {
    const [length, , days] = when.split(" ");
    return `months_after(now()::date - ${days}, ${{ day: 0, month: 1, year: 12 }[length as "day"]})`;
  };
  await (await open()).close();
  await inDatabase(async (db) => {
    for (const { who, paid, back, plan, until } of earlierPayers) {
      await db.run(`
        insert into auth.users (email, email_confirmed_at) values ('${who.replace(" ", "-")}@earlier.test', now());
        alter table profiles disable trigger user;
        update profiles set subscription_tier = '${plan}', subscription_expiry = ${at(until)}, is_premium = ${at(until)} > now(),
          full_name = '${who}' where email = '${who.replace(" ", "-")}@earlier.test';
        alter table profiles enable trigger user;
        alter table refund_requests disable trigger user;
        ${Object.entries(paid)
          .map(
            ([days, bought]) => `
              insert into crypto_payments (user_id, plan, amount, crypto_type, status, confirmed_at)
                select user_id, '${bought}', 89, 'USDT_TRC20', 'confirmed', now()::date - ${days} from profiles where full_name = '${who}';
              insert into refund_requests (user_id, payment_id, subscription_tier, reason, status)
                select p.user_id, p.id, 'elite', 'Not for me', unnest('{paid, pending}'::text[])
                from crypto_payments p join profiles using (user_id)
                where full_name = '${who}' and confirmed_at = now()::date - ${back ?? 0};`,
          )
          .join("")}
        alter table refund_requests enable trigger user`);
    }
    await db.run(`${changed}; alter table crypto_payments drop column paid_until cascade`);
  });
  const updated = await open();
  await settleDueDates(updated, new Date().toISOString());
  const held = `select full_name as who, running_plan(subscription_tier, subscription_expiry) as plan,
    subscription_expiry::text as until from profiles where email like '%@earlier.test' order by profiles.created_at`;
  const found = await rowsOf(updated, held);
  const wanted = await Promise.all(
    earlierPayers.map(async ({ who, is }) => {
      if (!is) return { who, plan: "free", until: expect.anything() };
      const [plan, until = ""] = is.split(" for ");
      return { who, plan, until: (await rowsOf(updated, `select ${at(until)}::text as until`))[0]?.until };
    }),
  );
  expect(found).toEqual(wanted);
  await updated.close();
});

it("leaves one payment for each transfer that is noted, and finds a second transfer that nobody looked after", async () => {
  await inDatabase((db) =>
    db.run(`${changed};
      alter table crypto_payments disable trigger user;
      insert into crypto_payments (user_id, plan, amount, crypto_type, status, transaction_hash, wallet_address, created_at)
      select user_id, 'Elite', 199, 'USDT_TRC20', status, hash, 'of this test', now() + at * interval '1 second'
      from (select user_id from profiles limit 1) payer, (values
        (1, 'pending', null), (2, 'pending', 'noted'), (3, 'pending', null), (4, 'confirmed', 'first'), (5, 'rejected', 'second')
      ) payments (at, status, hash);
      alter table crypto_payments enable trigger user;
      insert into payment_transactions (payment_id, transaction_id, user_id, amount, status, is_settled)
      select id, 'VN', user_id, 199, 'failed', true from crypto_payments where transaction_hash = 'second'`),
  );
  const updated = await open();
  const found = await rowsOf(
    updated,
    `select p.status, is_settled, r.status as recovery from crypto_payments p left join payment_transactions t on t.payment_id = p.id
     left join payment_recovery r on r.payment_id = p.id where wallet_address = 'of this test' order by p.created_at`,
  );
  expect(found.map((row) => Object.values(row))).toEqual([
    ["failed", null, null],
    ["pending", null, null],
    ["pending", null, null],
    ["confirmed", null, null],
    ["rejected", false, "pending"],
  ]);
  await updated.close();
});

it("keeps all appeals against one decision, and links it with the one that waits", async () => {
  await inDatabase((db) =>
    db.run(`${changed};
      drop index content_appeals_moderation_item_id_idx;
      alter table content_appeals disable trigger user;
      insert into content_appeals (user_id, moderation_item_id, reason, status, created_at)
      select user_id, id, 'of this test', state, now() + at * interval '1 second'
      from (select * from moderation_queue where user_id is not null limit 1) item,
        (values (1, 'approved'), (2, 'rejected'), (3, 'pending'), (4, 'rejected')) appeals (at, state);
      alter table content_appeals enable trigger user`),
  );
  const updated = await open();
  const found = await rowsOf(
    updated,
    `select status, moderation_item_id is not null as is_linked from content_appeals where reason = 'of this test'
     order by created_at`,
  );
  expect(found.map((row) => Object.values(row))).toEqual([
    ["approved", true],
    ["rejected", false],
    ["pending", true],
    ["rejected", false],
  ]);
  await updated.close();
});

it("gives a column its present name, also where it has it already", async () => {
  const script = readFileSync(new URL("../schema/earlier-rows.sql", import.meta.url), "utf8");
  const renamed = "select pg_temp.rename_column('notes', 'text', 'words'), pg_temp.rename_column('gone', 'a', 'b')";
  const notes = await inDatabase(async (db) => {
    await db.run("create table notes as select 'mine' as text");
    for (const _ of ["first update", "second update"]) await db.run(`${script}; ${renamed}`);
    const rows = await rowsOf(db, "select * from notes");
    await db.run("drop table notes");
    return rows;
  });
  expect(notes).toEqual([{ words: "mine" }]);
});

it("names the rows that the new tables can't take, and changes nothing", async () => {
  const before = await inDatabase(async (db) => {
    await db.run(`${changed};
      alter table profiles add column motto text;
      update profiles set motto = 'Buy low' where user_id = (select min(user_id::text)::uuid from profiles);
      create table notes as select 'mine' as text;
      alter table price_alerts disable trigger user, drop constraint price_alerts_asset_check;
      update price_alerts set asset = repeat('A', 101)`);
    return digests(db);
  });
  const beside = readdirSync(settings.dataDir);
  await expect(open()).rejects.toThrow(`nothing was changed.
  public.notes: no such table any more; rows in it: 1
  public.price_alerts: new row for relation "price_alerts" violates check constraint "price_alerts_asset_check" CHECK ((char_length(asset) <= 100))
  public.profiles: no column motto any more; rows with a value in it: 1
`);
  expect(await inDatabase(digests)).toEqual(before);
  expect(readdirSync(settings.dataDir)).toEqual(beside);
});

it("refuses to drop a column that the new tables have", async () => {
  const before = await inDatabase(async (db) => {
    await db.run(`drop table notes; alter table profiles drop column motto; update price_alerts set asset = 'EURUSD'`);
    return digests(db);
  });
  furtherRows.script = `
    select pg_temp.drop_column('profiles', 'bio'), pg_temp.drop_column('signals', 'exit_reason');
    select pg_temp.rename_column('signals', 'data_source', 'exit_reason')`; // which another column may be called by now
  await expect(open()).rejects.toThrow(`nothing was changed.
  public.profiles.bio: earlier-rows.sql drops it, though the new tables have it
backend`);
  expect(await inDatabase(digests)).toEqual(before);
  furtherRows.script = "";
});

it("leaves a database as it is that it can't open", async () => {
  const dataDir = join(settings.dataDir, "other");
  const mark = join(dataDir, "db/PG_VERSION");
  mkdirSync(dirname(mark), { recursive: true });
  writeFileSync(mark, "1");
  await expect(openDatabase({ ...settings, databaseUrl: null, dataDir })).rejects.toThrow(
    "can't be opened, and stays as it is",
  );
  expect(readFileSync(mark, "utf8")).toBe("1");
});
