/*
 * Checks who may read and change what about people: profiles, usernames, roles, memberships,
 * alerts, device tokens and terminal keys. Statements run through rows as one of four users or a
 * visitor, so the database itself has to grant, hide or refuse, while db.service prepares and
 * inspects the rest. What is forbidden shows either as an error or as a result without rows or
 * values. The database is opened once and the tests run in order on the same people, so names,
 * roles and preferences left by one test are met by later ones.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { type Caller, type Database, visitor } from "../server/database";
import { openSchema, type Person, refusal, signUp } from "./test-database";

let db: Database;
let ana: Person;
let ben: Person;
let boss: Person;
let cashier: Person;

beforeAll(async () => {
  db = await openSchema();
  ({ ana, ben, boss, cashier } = await signUp(db, "ana", "ben", "boss", "cashier"));
  // Boss is an admin by role. The cashier gets a staff entry whose single permission covers
  // payments, so that tests can tell full rights from partial ones.
  await db.service(async (sql) => {
    await sql(`insert into user_roles values ('${boss.id}', 'admin')`);
    const [member] = await sql(`insert into staff_members (user_id) values ('${cashier.id}') returning id`);
    await sql(
      `insert into staff_permissions (staff_id, module, can_view, can_edit) values ('${member?.id}', 'payments', true, true)`,
    );
  });
});
afterAll(() => db.close());

/**
 * Runs with the rights of who, not with those of the service. The facts travel with the call; the
 * test of device tokens uses them for the request method.
 */
const rows = (who: Caller, statement: string, facts = {}) => db.as(who, (sql) => sql(statement), facts);
const profile = async (who: Caller, of: Person) =>
  (await rows(who, `select * from readable.profiles where user_id = '${of.id}'`))[0];

describe("a sign-up", () => {
  const join = (email: string, username: string) =>
    db.service(async (sql) => {
      const data = JSON.stringify({ full_name: "New One", username });
      const [user] = await sql(
        "insert into auth.users (email, raw_user_meta_data) values ($1, $2::jsonb) returning id",
        [email, data],
      );
      // Nobody is counted or found before an address or a number is proven.
      expect(await sql(`select from profiles where user_id = '${user?.id}'`)).toEqual([]);
      // Setting this time is what brings the profile into being, so the names can be read only
      // afterwards.
      await sql(`update auth.users set email_confirmed_at = now() where id = '${user?.id}'`);
      return (await sql(`select full_name, username, referral_code from profiles where user_id = '${user?.id}'`))[0];
    });

  // The first one to confirm an address gets the username: until then it stays free.
  it.each([
    ["free", "trader_1", "trader_1"],
    ["taken", "trader_1", null],
    ["reserved", "support", null],
    ["reserved-behind-a-blank", " support", null],
    ["malformed", "a b", null],
  ])("with a username that is %s succeeds", async (kind, asked, given) => {
    // A username that can't be given doesn't stop the sign-up: the profile gets null instead. The
    // cases depend on their order, since the first one takes trader_1 and the second finds it
    // taken.
    expect(await join(`${kind}@vornacle.test`, asked)).toEqual({
      full_name: "New One",
      username: given,
      referral_code: expect.stringMatching(/^[0-9A-F]{10}$/),
    });
  });

  it("that is repeated before the address was confirmed takes the new names", async () => {
    // Starts without names, so those found at the end can only come from the later change.
    await db.service((sql) => sql("insert into auth.users (email) values ('again@vornacle.test')"));
    const renamed = `{"full_name": "Other", "username": "second_try"}`;
    const change = (data: string) =>
      db.service((sql) =>
        sql("update auth.users set raw_user_meta_data = $1::jsonb where email = 'again@vornacle.test'", [data]),
      );
    const names = () =>
      db.service((sql) => sql("select full_name, username from profiles where email = 'again@vornacle.test'"));
    await change(renamed);
    expect(await names()).toEqual([]);
    await db.service((sql) =>
      sql("update auth.users set email_confirmed_at = now() where email = 'again@vornacle.test'"),
    );
    // Once the address is confirmed the profile no longer follows this data: emptying it leaves
    // both names in place.
    await change("{}");
    expect(await names()).toEqual([{ full_name: "Other", username: "second_try" }]);
  });
});

it("keeps out a time that no page could show to others", async () => {
  const seen = (time: string) => rows(ana, `update profiles set last_seen_at = '${time}' where user_id = '${ana.id}'`);
  await seen("2027-01-01");
  // PostgreSQL itself takes both as timestamps, since its range ends in the year 294276, so it
  // needs a constraint to refuse them.
  for (const time of ["infinity", "270000-01-01"])
    await expect(seen(time)).rejects.toThrow("violates check constraint");
});

it("shows a profile to everybody and its private columns to owner and the staff who need them", async () => {
  for (const who of [ana, boss, cashier])
    expect(await profile(who, ana)).toMatchObject({ email: "ana@vornacle.test", subscription_tier: "free" });
  // The row is still found, with its user_id; the private columns read as null instead of raising
  // an error.
  for (const who of [ben, visitor]) {
    expect(await profile(who, ana)).toMatchObject({
      user_id: ana.id,
      email: null,
      subscription_tier: null,
      referral_code: null,
    });
  }
});

it("tells nobody whether somebody else is staff", async () => {
  for (const right of ["is_admin", "is_staff", "is_moderator"]) {
    // Repeated on each of the three passes, hence the "on conflict". The cashier remains a
    // moderator in the tests below.
    await db.service((sql) =>
      sql("insert into user_roles values ($1::uuid, 'moderator') on conflict do nothing", [cashier.id]),
    );
    const asks = (who: Caller, about: Person) => rows(who, `select ${right}('${about.id}') as answer`);
    const holder = right === "is_admin" ? boss : cashier;
    // The first answer proves that the holder has the right, so the false that Ana gets means it
    // is kept from her, not that it is missing.
    expect([await asks(holder, holder), await asks(ana, holder)]).toEqual([[{ answer: true }], [{ answer: false }]]);
  }
});

it("shows a provider to others under the name they trade by", async () => {
  // Needs no "where", because a user's update doesn't reach the rows of others.
  await rows(ana, "update profiles set full_name = 'Ana Ruiz'");
  await db.service((sql) => sql(`insert into providers (user_id, name) values ('${ana.id}', 'Northline')`));
  for (const [who, name] of [
    [visitor, "Northline"],
    [ben, "Northline"],
    [ana, "Ana Ruiz"],
    [boss, "Ana Ruiz"],
  ] as const)
    expect((await profile(who, ana))?.full_name).toBe(name);
  // A search must not give the real name away either. The condition works on the name that is
  // shown to Ben, so it finds nothing.
  expect(await rows(ben, "select 1 from readable.profiles where full_name like '%Ruiz%'")).toEqual([]);
  await db.service((sql) => sql("delete from providers"));
});

it("notes who has a session begun or renewed, unless they aren't to be counted", async () => {
  const visit = async () => {
    // Adds a session and its token in one statement. The session's id doubles as the digest, so
    // that each visit has a different one.
    await db.service((sql) =>
      sql(`with s as (insert into auth.sessions (user_id) values ('${ana.id}') returning id)
           insert into auth.refresh_tokens (token_digest, session_id) select id::text, id from s`),
    );
    return (await profile(boss, ana))?.last_visit_at;
  };
  expect(await visit()).toBeInstanceOf(Date);
  expect((await profile(ben, ana))?.last_visit_at).toBeNull();
  await rows(ana, `insert into feed_preferences (user_id, usage_analytics) values ('${ana.id}', false)`);
  // Opting out does more than skip the new visit: the time noted for the first one is no longer
  // shown either.
  expect(await visit()).toBeNull();
  // Removed because the next test inserts a row for Ana anew.
  await db.service((sql) => sql("delete from feed_preferences"));
});

it("hides the presence of who switched it off, except from staff", async () => {
  await rows(ana, "update profiles set last_seen_at = now()");
  expect((await profile(ben, ana))?.last_seen_at).not.toBeNull();
  await rows(ana, `insert into feed_preferences (user_id, show_online_status) values ('${ana.id}', false)`);
  expect((await profile(ben, ana))?.last_seen_at).toBeNull();
  // The time is hidden from Ben, not erased, or the boss would get null as well.
  expect((await profile(boss, ana))?.last_seen_at).not.toBeNull();
});

describe("a membership", () => {
  // Returning the id tells whether a row was reached, as an update that reaches none raises no
  // error.
  const give = (values: string) =>
    rows(cashier, `update profiles set ${values} where user_id = '${ana.id}' returning id`);
  // Read as the service, to see what is stored and not what some reader is shown.
  const held = () =>
    db.service(
      async (sql) =>
        (
          await sql(`select is_premium, subscription_expiry > now() as runs from profiles where user_id = '${ana.id}'`)
        )[0],
    );

  it("is given by staff, and ended but never extended by its owner", async () => {
    expect(await give("subscription_tier = 'pro', subscription_expiry = now() + interval '1 month'")).toHaveLength(1);
    // Staff set only the tier and the end; is_premium follows from them.
    expect(await held()).toEqual({ is_premium: true, runs: true });
    // The cashier's right to edit payments covers the plan, not the rest of the profile.
    await expect(give("full_name = 'Forged'")).rejects.toMatchObject(refusal);

    for (const grab of [
      "subscription_tier = 'elite'",
      "is_premium = true, max_providers = 999",
      "can_copy_trade = true",
    ]) {
      await expect(rows(ana, `update profiles set ${grab}`)).rejects.toMatchObject(refusal);
    }
    // The same grab by an upsert, whose conflict branch is an update too, has to be refused as
    // well.
    await expect(
      rows(
        ana,
        `insert into profiles (user_id, subscription_tier) values ('${ana.id}', 'elite')
        on conflict (user_id) do update set subscription_tier = excluded.subscription_tier`,
      ),
    ).rejects.toMatchObject(refusal);
    // Null would mean a plan without an end. Coming from the owner it is passed over without an
    // error, and the plan runs on as before.
    await rows(ana, "update profiles set subscription_expiry = null");
    expect(await held()).toEqual({ is_premium: true, runs: true });
    // The ten years aren't taken at their word: the owner's new end counts as a cancellation, and
    // the plan is over at once. As runs is false and not null, the stored end is a time that has
    // been reached.
    await rows(ana, "update profiles set subscription_expiry = now() + interval '10 years'");
    expect(await held()).toEqual({ is_premium: false, runs: false });
    expect(
      await rows(ben, `update profiles set full_name = 'Forged' where user_id = '${ana.id}' returning id`),
    ).toEqual([]);
  });
});

/**
 * A null name lands in the statement as a bare null and gives the username up; other names are put
 * in quotes.
 */
const pickAs = (who: Caller) => (name: string | null) =>
  rows(who, `update profiles set username = ${name && `'${name}'`} returning username`);

it("lets whoever gave up a username pick one at once, but not change it again", async () => {
  const pick = pickAs(ana);
  await pick("ana_one");
  await pick(null);
  // Giving up ana_one didn't start the wait, but this pick does. From here on even null is
  // refused, so a name can't be swapped by dropping it first.
  await pick("ana_two");
  await expect(pick("ana_three")).rejects.toThrow("once every 30 days");
  await expect(pick(null)).rejects.toThrow("once every 30 days");
});

it("changes a username once in 30 days after the free first pick", async () => {
  const pick = pickAs(ben);
  // Refused picks use nothing up: after three of them Ben still has his free first pick, ben_one,
  // and one change, ben_two. The third name is taken because the test before left it with Ana.
  await expect(pick("admin")).rejects.toThrow("reserved");
  await expect(pick("_ben")).rejects.toThrow("begins with a letter or a digit");
  // 23505 is PostgreSQL's code for a violated unique constraint, here with a message that people
  // can read.
  await expect(pick("ana_two")).rejects.toMatchObject({ code: "23505", message: "This username is already taken" });
  await pick("ben_one");
  await pick("ben_two");
  await expect(pick("ben_three")).rejects.toThrow("once every 30 days");
  await expect(pick(null)).rejects.toThrow("once every 30 days");

  const check = async (who: Caller, name: string) =>
    (await rows(who, `select check_username_availability('${name}') as answer`))[0]?.answer;
  // The holder is told that the name is available, while for a visitor it is taken, even when
  // written with other capitals.
  expect(await check(ben, "ben_two")).toBe("available");
  expect(await check(visitor, "Ben_Two")).toBe("taken");
  expect(await check(visitor, "Vornacle")).toBe("reserved");
});

it("lets users take the two open roles themselves; the highest held stands in the profile", async () => {
  const take = (who: Caller, of: Person, role: string) =>
    rows(who, `insert into user_roles values ('${of.id}', '${role}')`);
  await take(ben, ben, "follower");
  await take(ben, ben, "provider");
  for (const role of ["admin", "moderator"]) await expect(take(ben, ben, role)).rejects.toMatchObject(refusal);
  // Being staff for payments gives no say over roles, not even the cashier's own.
  await expect(take(cashier, cashier, "admin")).rejects.toMatchObject(refusal);
  expect((await profile(ben, ben))?.role).toBe("provider");
  // An admin may give a role that users can't take. The profile follows each change: moderator
  // ranks above provider, and once both are deleted follower is what remains.
  await take(boss, ben, "moderator");
  expect((await profile(ben, ben))?.role).toBe("moderator");
  await rows(boss, `delete from user_roles where user_id = '${ben.id}' and role <> 'follower'`);
  expect((await profile(ben, ben))?.role).toBe("follower");
});

it("keeps own rows to their owner, and the backend's columns to the backend", async () => {
  await rows(
    ana,
    `insert into price_alerts (user_id, asset, target_price, direction) values ('${ana.id}', 'EUR/USD', 1.2, 'above')`,
  );
  expect(await rows(ana, "select * from price_alerts")).toHaveLength(1);
  // Even an admin finds no rows here, since these alerts are for their owner.
  for (const who of [ben, boss, visitor]) expect(await rows(who, "select * from price_alerts")).toEqual([]);
  expect(await rows(ana, "update price_alerts set is_enabled = false returning id")).toHaveLength(1);
  // The right to update goes by column: in the same row the owner may switch the alert off, but
  // not mark it as triggered.
  await expect(rows(ana, "update price_alerts set is_triggered = true")).rejects.toMatchObject(refusal);
  await expect(
    rows(
      ben,
      `insert into price_alerts (user_id, asset, target_price, direction) values ('${ana.id}', 'X', 1, 'above')`,
    ),
  ).rejects.toMatchObject(refusal);
});

it("watches 200 prices for one user, however many others are watched", async () => {
  const watch = (who: Person, many: number) =>
    rows(
      who,
      `insert into price_alerts (user_id, asset, target_price, direction)
       select '${who.id}', 'EUR/USD', 1.2, 'above' from generate_series(1, ${many}) returning id`,
    );
  // One statement inserts all 200, which just fits; the single row after it would be number 201.
  // The limit counts what exists at the time, so deleting one makes room for one.
  const alerts = await watch(ben, 200);
  await expect(watch(ben, 1)).rejects.toThrow("You can have 200 price alerts at once");
  expect(await watch(boss, 1)).toHaveLength(1);
  await rows(ben, `delete from price_alerts where id = '${alerts[0]?.id}'`);
  expect(await watch(ben, 1)).toHaveLength(1);
});

it.each([
  ["/earnings", "/earnings"],
  ["//example.com", null],
  ["/\\example.com", null],
  ["https://example.com", null],
  [null, null],
])("shows a notice that leads to %s among the alerts of its user, with the link %s", async (link, kept) => {
  // The link is part of the type, so that each case finds its own alert. A path within the site is
  // kept. Browsers read two slashes, or a slash and a backslash, as the start of another host, so
  // such links become null while the alert still arrives.
  await db.service((sql) =>
    sql("insert into notifications (user_id, type, title, message, link) values ($1::uuid, $2, 'Paid', '$40', $3)", [
      ana.id,
      `notice ${link}`,
      link,
    ]),
  );
  const alerts = `select message, link, is_read from signal_alerts where alert_type = 'notice ${link}'`;
  // The alert joins title and message with a colon: "Paid" and "$40" give "Paid: $40".
  expect(await rows(ana, alerts)).toEqual([{ message: "Paid: $40", link: kept, is_read: false }]);
  expect(await rows(ben, alerts)).toEqual([]);
});

it("moves a phone's token to its latest user by an upsert alone", async () => {
  const register = (who: Person) =>
    rows(
      who,
      `insert into fcm_device_tokens (token, user_id) values ('phone', '${who.id}')
      on conflict (token) do update set user_id = excluded.user_id`,
      { method: "POST" },
    );
  await register(ana);
  // The statement is the one that register sends; only the method differs. PATCH is refused where
  // POST passes, and the token stays with Ana until the next call.
  await expect(
    rows(
      ben,
      `insert into fcm_device_tokens (token, user_id) values ('phone', '${ben.id}')
      on conflict (token) do update set user_id = excluded.user_id`,
      { method: "PATCH" },
    ),
  ).rejects.toMatchObject(refusal);
  await register(ben);
  // The upsert changed the owner of the one row, so Ana has lost the phone and it isn't registered
  // twice.
  expect(await rows(ana, "select * from fcm_device_tokens")).toEqual([]);
  expect(await rows(ben, "select user_id from fcm_device_tokens")).toEqual([{ user_id: ben.id }]);
});

it("never shows the digest of a terminal key, not even to its owner", async () => {
  await db.service((sql) =>
    sql(
      `insert into ea_api_keys (user_id, key_hash, key_prefix, label) values ('${ana.id}', 'digest', 'vn_1', 'Desk')`,
    ),
  );
  expect(await rows(ana, "select label, key_hash from readable.ea_api_keys")).toEqual([
    { label: "Desk", key_hash: null },
  ]);
  expect(await rows(ben, "select * from readable.ea_api_keys")).toEqual([]);
  // The table itself gives no rows even to the owner, who reads keys through the readable schema,
  // where the digest is null.
  expect(await rows(ana, "select * from ea_api_keys")).toEqual([]);
});

it("logs events of visitors too, for who may view analytics", async () => {
  await rows(visitor, "select log_analytics_event('engagement', 'landing_seen', null, null)");
  const seen = (who: Caller) =>
    rows(who, "select metric_value::int from system_analytics where metric_name = 'landing_seen'");
  expect(await seen(boss)).toEqual([{ metric_value: 1 }]);
  // The cashier is staff and by now a moderator, but neither opens the analytics.
  for (const who of [ana, cashier, visitor]) expect(await seen(who)).toEqual([]);
});

it("keeps a private profile from others, and doesn't count who wants no analytics", async () => {
  const texts = {
    bio: "Swing trader",
    website_url: "https://a.test",
    twitter_url: "https://b.test",
    facebook_url: null,
  };
  await rows(
    ben,
    `update profiles set bio = '${texts.bio}', website_url = '${texts.website_url}',
    twitter_url = '${texts.twitter_url}' where user_id = '${ben.id}'`,
  );
  expect(await profile(ana, ben)).toMatchObject(texts);
  await rows(
    ben,
    `insert into feed_preferences (user_id, public_profile, usage_analytics) values ('${ben.id}', false, false)`,
  );
  // The profile is still found, but its texts are blanked for other users.
  expect(await profile(ana, ben)).toMatchObject({ bio: null, website_url: null, twitter_url: null });
  for (const who of [ben, boss]) expect(await profile(who, ben)).toMatchObject(texts);
  const lookUp = (who: Caller, of: Person) =>
    rows(who, `select username from public_profiles where user_id = '${of.id}'`);
  // Stricter than readable.profiles: a private profile has no row here even for the boss, though
  // its owner still finds it.
  for (const who of [ana, boss, visitor]) expect(await lookUp(who, ben)).toEqual([]);
  for (const [who, of] of [
    [ben, ben],
    [visitor, ana],
  ] as const)
    expect(await lookUp(who, of)).toHaveLength(1);

  // Both calls succeed, but Ben's leaves no row. Ana is counted although she has preferences too:
  // hers hide her presence and don't set usage_analytics.
  for (const who of [ana, ben]) await rows(who, "select log_analytics_event('engagement', 'counted')");
  expect(await rows(boss, "select user_id from system_analytics where metric_name = 'counted'")).toEqual([
    { user_id: ana.id },
  ]);
});
