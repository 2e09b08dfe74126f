import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { tellEverybody } from "../engine/tell-people";
import { type Caller, type Database, visitor } from "../server/database";
import { openSchema, type Person, refusal, signUp } from "./test-database";

let db: Database;
let pia: Person;
let ana: Person;
let ben: Person;
let boss: Person;
let checker: Person;
let provider: string;

const rows = (who: Caller, statement: string) => db.as(who, (sql) => sql(statement));
const service = (statement: string) => db.service((sql) => sql(statement));

beforeAll(async () => {
  db = await openSchema();
  ({ pia, ana, ben, boss, checker } = await signUp(db, "pia", "ana", "ben", "boss", "checker"));
  await service(`insert into user_roles values ('${boss.id}', 'admin')`);
  const [member] = await service(`insert into staff_members (user_id) values ('${checker.id}') returning id`);
  await service(`insert into staff_permissions (staff_id, module, can_view) values ('${member?.id}', 'kyc', true)`);
  const [row] = await service(
    `insert into providers (user_id, name, kyc_verified) values ('${pia.id}', 'Pia', true) returning id`,
  );
  provider = row?.id;
});
afterAll(() => db.close());

it("starts without any standing and can't give itself one", async () => {
  const standing = "name, win_rate::int, kyc_verified, is_verified, performance_score, active_violation_count";
  const fresh = { name: "Pia", win_rate: 0, kyc_verified: false, is_verified: false, performance_score: null };
  expect(await rows(ana, `select ${standing} from readable.providers`)).toEqual([
    { ...fresh, active_violation_count: null },
  ]);
  expect(await rows(pia, `select ${standing} from readable.providers`)).toEqual([
    { ...fresh, active_violation_count: 0 },
  ]);

  expect(
    await rows(pia, "update providers set name = 'Pia Trades', subscription_price = 20 returning id"),
  ).toHaveLength(1);
  for (const grab of ["kyc_verified = true", "win_rate = 90", "provider_tier = 'partner'"]) {
    await expect(rows(pia, `update providers set ${grab}`)).rejects.toMatchObject(refusal);
  }
  await expect(rows(ana, `insert into providers (user_id) values ('${ana.id}')`)).rejects.toMatchObject(refusal);
  expect(await rows(ana, "update providers set name = 'Forged' returning id")).toEqual([]);
});

it("has a name, an address and lists of a length that others can be shown", async () => {
  for (const [column, longest] of [
    ["name", "repeat('x', 300)"],
    ["subscription_currency", "repeat('x', 300)"],
    ["avatar_url", "files_address() || '/storage/v1/object/public/' || repeat('x', 1949)"],
    ["specializations", "array[repeat('x', 199000)]"],
  ] as const) {
    const write = (value: string) => rows(pia, `update providers set ${column} = ${value} returning id`);
    expect(await write(longest)).toHaveLength(1);
    await expect(write(longest.replace(/\d{3,}/, "200001"))).rejects.toThrow("violates check constraint");
  }
  await rows(
    pia,
    "update providers set name = 'Pia Trades', subscription_currency = 'USD', avatar_url = null, specializations = '{}'",
  );
});

it("tells a broadcast once to everybody who follows or pays", async () => {
  await service("delete from provider_followers");
  await service(`insert into provider_followers (user_id, provider_id) values ('${ana.id}', '${provider}')`);
  await service(`insert into provider_subscriptions (user_id, provider_id, status, expires_at) values
    ('${ana.id}', '${provider}', 'active', null), ('${ben.id}', '${provider}', 'cancelled', now() + interval '1 day'),
    ('${boss.id}', '${provider}', 'active', now() - interval '1 day')`);
  await rows(
    pia,
    `insert into provider_broadcasts (provider_id, title, content) values ('${provider}', 'Gold', 'Stops\n\nup')`,
  );
  await tellEverybody(db);
  const told = async (who: Person) => rows(who, "select message, link from signal_alerts");
  const notice = { message: "Pia Trades: Gold – Stops up", link: `/provider/${provider}` };
  expect([await told(ana), await told(ben), await told(boss), await told(pia)]).toEqual([[notice], [notice], [], []]);
  await service("delete from provider_subscriptions");
  await service("delete from provider_followers");
});

it("counts followers and keeps them in one broadcast channel", async () => {
  const follow = (who: Person) =>
    rows(who, `insert into provider_followers (user_id, provider_id) values ('${who.id}', '${provider}')`);
  const channel = async (who: Person) =>
    (await rows(who, `select ensure_provider_channel('${provider}') as id`))[0]?.id;
  const members = async () =>
    (await service("select user_id from chat_group_members order by role, joined_at")).map((row) => row.user_id);

  await follow(ana);
  await expect(follow(ana)).rejects.toMatchObject({ code: "23505" });
  await expect(follow(pia)).rejects.toMatchObject(refusal); // nobody follows themselves
  await expect(channel(ana)).rejects.toThrow("Only the channel's owner can do this");
  const id = await channel(pia);
  expect(await channel(pia)).toBe(id);
  await follow(ben);
  expect(await members()).toEqual([pia.id, ana.id, ben.id]);

  await rows(ana, "delete from provider_followers");
  expect(await members()).toEqual([pia.id, ben.id]);
  expect(await rows(visitor, "select followers_count, total_followers from readable.providers")).toEqual([
    { followers_count: 1, total_followers: 1 },
  ]);
  for (const [who, seen] of [
    [ben, 1],
    [pia, 1],
    [ana, 0],
    [visitor, 0],
  ] as const) {
    expect(await rows(who, "select id from provider_followers")).toHaveLength(seen);
  }
});

it("loses a subscriber who cancels, and gains none without a payment", async () => {
  const subscribe = (who: Caller) =>
    rows(who, `insert into provider_subscriptions (user_id, provider_id) values ('${ana.id}', '${provider}')`);
  await expect(subscribe(ana)).rejects.toMatchObject(refusal);
  await subscribe(boss);
  await expect(
    rows(ana, "update provider_subscriptions set expires_at = now() + interval '1 year'"),
  ).rejects.toMatchObject(refusal);
  const change = (status: string) => rows(ana, `update provider_subscriptions set status = '${status}' returning id`);
  expect(await change("cancelled")).toHaveLength(1);
  expect(await change("active")).toEqual([]);
  const counted = async () => (await rows(pia, "select status from subscriptions"))[0]?.status;
  expect(await counted()).toBe("cancelled");
  await service("update provider_subscriptions set expires_at = now() + interval '1 day'");
  expect(await counted()).toBe("active"); // paid until then
  await service("update provider_subscriptions set status = 'active', expires_at = now() - interval '1 day'");
  expect(await counted()).toBe("expired");
});

describe("an identity check", () => {
  const paths = (who: Person) => `'passport', '${who.id}/id.pdf', 'utility_bill', '${who.id}/bill.pdf'`;
  const submit = (who: Person, documents: string) =>
    rows(
      who,
      `insert into kyc_submissions (user_id, full_name, id_document_type, id_document_url, proof_of_address_type,
        proof_of_address_url) values ('${who.id}', 'Name', ${documents})
      on conflict (user_id) do update set full_name = excluded.full_name, status = 'pending'`,
    );
  const review = (values: string) => rows(boss, `update kyc_submissions set ${values} returning id`);

  it("goes from rejection to a second try to open payouts, in staff's hands only", async () => {
    await expect(submit(pia, paths(ana))).rejects.toMatchObject(refusal);
    for (const way of [`../${ana.id}/id.pdf`, `..\\${ana.id}\\id.pdf`]) {
      const detour = `'passport', '${pia.id}/${way}', 'utility_bill', '${pia.id}/bill.pdf'`;
      await expect(submit(pia, detour)).rejects.toMatchObject(refusal);
    }
    await submit(pia, paths(pia));
    // staff haven't decided about the first ones yet
    await expect(submit(pia, paths(pia))).rejects.toMatchObject(refusal);
    expect(await rows(checker, "update kyc_submissions set status = 'approved' returning id")).toEqual([]);

    await review(`status = 'rejected', rejection_reason = 'Blurred', admin_notes = 'Odd', reviewed_by = '${boss.id}'`);
    const view = (who: Caller) => rows(who, "select rejection_reason, admin_notes from readable.kyc_submissions");
    expect(await view(pia)).toEqual([{ rejection_reason: "Blurred", admin_notes: null }]);
    expect(await view(checker)).toEqual([{ rejection_reason: "Blurred", admin_notes: "Odd" }]);
    for (const who of [ana, visitor]) expect(await view(who)).toEqual([]);

    await submit(pia, paths(pia));
    expect(await view(pia)).toEqual([{ rejection_reason: null, admin_notes: null }]);
    await review("status = 'approved'");
    expect(await rows(ana, "select kyc_verified from readable.providers")).toEqual([{ kyc_verified: true }]);
    expect(await rows(pia, "update kyc_submissions set full_name = 'Other' returning id")).toEqual([]);
  });
});

describe("a payout", () => {
  const ask = (who: Person, amount: number, status = "pending") =>
    rows(
      who,
      `insert into payout_requests (user_id, amount, crypto_type, wallet_address, status)
      values ('${who.id}', ${amount}, 'BTC', 'wallet', '${status}')`,
    );

  it("needs the identity check and takes no more than the balance, one at a time", async () => {
    await service(`update kyc_submissions set status = 'approved'`);
    const [stream] = await service(
      `insert into live_streams (provider_id, title) values ('${provider}', 'Live') returning id`,
    );
    await service(`insert into crypto_payments (user_id, plan, amount, crypto_type, status) values
      ('${ana.id}', 'stream_tip_${stream?.id}', 50.005, 'BTC', 'confirmed'),
      ('${ana.id}', 'stream_tip_${stream?.id}', 900, 'BTC', 'pending')`);

    await expect(ask(ana, 10)).rejects.toMatchObject(refusal);
    for (const amount of [0, -5, 9.99, 50.02]) await expect(ask(pia, amount)).rejects.toMatchObject(refusal);
    await expect(ask(pia, 10, "approved")).rejects.toMatchObject(refusal);
    await ask(pia, 30);
    await expect(ask(pia, 10)).rejects.toMatchObject({ code: "23505" });
    expect(await rows(pia, "update payout_requests set status = 'approved' returning id")).toEqual([]);
    expect(await rows(boss, "update payout_requests set status = 'completed' returning id")).toHaveLength(1);
    await expect(ask(pia, 20.02)).rejects.toMatchObject(refusal);
    await ask(pia, 20.01);

    await service(`update kyc_submissions set status = 'rejected'`);
    await service("delete from payout_requests");
    await expect(ask(pia, 10)).rejects.toMatchObject(refusal);
    await service(`update kyc_submissions set status = 'approved'`);
  });

  it.each([
    ["25.5", 25.5],
    ["0", 10],
    ["abc", 10],
    [null, 10],
  ])("is of no less than the platform's setting, %s", async (setting, least) => {
    await db.service((sql) =>
      sql("update platform_settings set value = $1 where key = 'min_payout_threshold'", [setting as string]),
    );
    await expect(ask(pia, least - 0.01)).rejects.toMatchObject(refusal);
    await ask(pia, least);
    await service("delete from payout_requests");
  });

  it("draws on the tips of deleted streams, and not on those of others", async () => {
    const balance = () => rows(pia, `select payout_balance('${pia.id}')`);
    const earned = await balance();
    expect(earned).not.toEqual([{ payout_balance: "0.00" }]);
    expect((await rows(pia, "delete from live_streams returning id")).length).toBeGreaterThan(0);
    expect(await balance()).toEqual(earned);
    expect(await rows(pia, "select plan from crypto_payments where status = 'confirmed'")).toHaveLength(1);

    const before = await balance();
    const gone = "11111111-1111-4111-8111-111111111111";
    await service(`insert into crypto_payments (user_id, plan, amount, crypto_type, status)
      values ('${ana.id}', 'stream_tip_${gone}', 70, 'BTC', 'confirmed')`);
    await rows(pia, `insert into live_streams (id, provider_id, title) values ('${gone}', '${provider}', 'Mine now')`);
    await expect(rows(pia, `update live_streams set id = '${gone}'`)).rejects.toMatchObject(refusal);
    expect(await balance()).toEqual(before);
  });
});

it("takes no record of trades from staff, neither with a new row nor later", async () => {
  const { clerk, friend } = await signUp(db, "clerk", "friend");
  const [member] = await service(`insert into staff_members (user_id) values ('${clerk.id}') returning id`);
  await service(`insert into staff_permissions (staff_id, module, can_edit)
    select '${member?.id}', module, true from unnest('{users, roles, applications}'::text[]) module`);
  const forged = { win_rate: "96", is_verified: "true", followers_count: "7000", total_signals: "300" };
  for (const who of [clerk, boss]) {
    const open = (column: string, value: string) =>
      rows(
        who,
        `insert into providers (user_id, name, ${column}) values ('${friend.id}', 'Friend', ${value}) returning id`,
      );
    for (const [column, value] of Object.entries(forged)) {
      await expect(open(column, value), column).rejects.toMatchObject(refusal);
    }
    expect(await open("avatar_url", "null")).toHaveLength(1);
    const change = (what: string) =>
      rows(who, `update providers set ${what} where user_id = '${friend.id}' returning id`);
    for (const [column, value] of Object.entries(forged)) {
      await expect(change(`${column} = ${value}`), column).rejects.toMatchObject(refusal);
    }
    expect(await change("provider_tier = 'gold', early_access_until = now()")).toHaveLength(1);
    await service(`delete from providers where user_id = '${friend.id}'`);
  }
});

it("leaves whose a row is and what it is worth to nobody, not even to staff who may change the rest", async () => {
  const [stream] = await service(`select id from live_streams where provider_id = '${provider}' limit 1`);
  await service(
    `insert into payout_requests (user_id, amount, crypto_type, wallet_address) values ('${pia.id}', 5, 'BTC', 'hers')`,
  );
  await service(`insert into provider_applications (user_id, applicant_name, email, experience, strategy)
    values ('${checker.id}', 'Checker', 'checker@vornacle.test', 'Years', 'Trend')`);
  const [thief] = await service(`insert into providers (user_id) values ('${checker.id}') returning id`);
  const change = (table: string, what: string) => rows(boss, `update ${table} set ${what} returning id`);
  for (const [table, allowed, theft] of [
    ["providers", "provider_tier = 'gold'", `user_id = '${boss.id}'`],
    ["payout_requests", "status = 'pending'", "wallet_address = 'mine'"],
    ["payout_requests", "status = 'approved'", "amount = 5000"],
    ["payout_requests", "status = 'approved'", "notes = 'MEMO 1'"],
    ["crypto_payments", "updated_at = now()", "amount = 5000"],
    ["crypto_payments", "updated_at = now()", `plan = 'stream_tip_${stream?.id}x'`],
    ["provider_applications", "admin_notes = 'Fine'", `user_id = '${boss.id}'`],
    ["kyc_submissions", "admin_notes = 'Fine'", `user_id = '${boss.id}'`],
  ] as const) {
    expect((await change(table, allowed)).length, table).toBeGreaterThan(0);
    await expect(change(table, theft), theft).rejects.toMatchObject(refusal);
  }
  await service(`delete from provider_applications`);
  await service(`delete from providers where id = '${thief?.id}'`);
});

describe("an application", () => {
  const apply = () =>
    rows(
      ana,
      `insert into provider_applications (user_id, applicant_name, email, experience, strategy, subscription_price)
      values ('${ana.id}', 'Ana', 'ana@vornacle.test', e'Markets: indices, forex\\nExperience: 3 years, Markets: stocks', 'Trend', 29.5) returning id`,
    );
  const change = (who: Person, values: string) =>
    rows(who, `update provider_applications set ${values} returning status`);

  const notesFor = (who: Person) =>
    rows(who, `select admin_notes from readable.provider_applications where user_id = '${ana.id}'`);

  it("is decided by staff, may be handed in again, and keeps its history", async () => {
    await apply();
    await expect(apply()).rejects.toMatchObject({ code: "23505" });
    await expect(change(ana, "status = 'approved'")).rejects.toMatchObject(refusal);
    await expect(change(ana, "verification_tier = 'gold'")).rejects.toMatchObject(refusal);
    await change(boss, "status = 'rejected', admin_notes = 'Too short', reviewed_at = now()");
    expect(await notesFor(ana)).toEqual([{ admin_notes: "Too short" }]);
    await expect(change(ana, "status = 'pending'")).rejects.toMatchObject(refusal); // the old verdict would stay
    expect(
      await change(ana, "status = 'pending', admin_notes = null, reviewed_at = null, strategy = 'Long'"),
    ).toHaveLength(1);

    await change(boss, "status = 'more_info', admin_message = 'Show a record', admin_notes = 'Odd'");
    expect([await notesFor(ana), await notesFor(boss)]).toEqual([[{ admin_notes: null }], [{ admin_notes: "Odd" }]]);
    const document = `/storage/v1/object/public/provider-documents/${ana.id}/record`;
    expect(await change(ana, `documents_url = '{${document}}'`)).toEqual([{ status: "more_info" }]);
    await service("update workflow_settings set is_enabled = true where workflow_name = 'advance_on_doc_upload'");
    expect(await change(ana, `documents_url = '{${document},${document}2}'`)).toEqual([{ status: "pending" }]);

    expect(
      await rows(
        boss,
        "select old_status, new_status, changed_by, notes from application_status_history order by created_at",
      ),
    ).toEqual([
      { old_status: null, new_status: "pending", changed_by: ana.id, notes: null },
      { old_status: "pending", new_status: "rejected", changed_by: boss.id, notes: "Too short" },
      { old_status: "rejected", new_status: "pending", changed_by: ana.id, notes: null },
      { old_status: "pending", new_status: "more_info", changed_by: boss.id, notes: "Show a record" },
      { old_status: "more_info", new_status: "pending", changed_by: ana.id, notes: null },
    ]);
    expect(await rows(ana, "select * from application_status_history")).toEqual([]);
  });

  it("makes its author a provider once it is approved, as long as there is an account", async () => {
    await change(boss, "status = 'pending'");
    const standing = () =>
      rows(
        ana,
        `select name, description, specializations, subscription_price::float, win_rate::int, is_verified, is_premium,
          array(select role from user_roles where user_id = '${ana.id}') as roles
        from providers where user_id = '${ana.id}'`,
      );
    expect(await standing()).toEqual([]);
    await change(boss, "status = 'approved'");
    const applied = {
      name: "Ana",
      description: "Long",
      specializations: ["Indices", "Forex"],
      subscription_price: 29.5,
    };
    const unproven = { win_rate: 0, is_verified: false, is_premium: false };
    expect(await standing()).toEqual([{ ...applied, ...unproven, roles: ["provider"] }]);

    await rows(ana, "update providers set name = 'Ana Trades'");
    await service("delete from user_roles where role = 'provider'");
    await change(boss, "status = 'approved'");
    expect(await standing()).toMatchObject([{ name: "Ana Trades", roles: ["provider"] }]);
    // The application was approved twice, and its applicant is told once.
    const told = "select title from notifications where type = 'application_decided' order by created_at";
    expect(await rows(ana, told)).toEqual([
      { title: "Application not approved" },
      { title: "The reviewers have a question" },
      { title: "Application approved" },
    ]);

    await service(`insert into provider_applications (user_id, applicant_name, email, experience, strategy)
      values (gen_random_uuid(), 'Gone', 'gone@vornacle.test', 'Years', 'Trend')`);
    const approval = rows(boss, "update provider_applications set status = 'approved' where applicant_name = 'Gone'");
    await expect(approval).rejects.toThrow("Cannot approve: The applicant user account no longer exists.");
    await service("delete from provider_applications where applicant_name = 'Gone'");
  });

  it("has the standing of its trading account from the backend, whatever the applicant claims", async () => {
    const applyWith = async (who: Person, url: string) => {
      const [row] = await rows(
        who,
        `insert into provider_applications (user_id, applicant_name, email, experience, strategy, myfxbook_url,
          myfxbook_verified, verification_tier, verified_at)
        values ('${who.id}', 'Name', 'name@vornacle.test', 'Years', 'Trend', '${url}', true, 'gold', now())
        returning myfxbook_verified, myfxbook_metrics, verification_tier, verification_notes, verified_at is null as open`,
      );
      return row;
    };
    const unchecked = { myfxbook_verified: false, myfxbook_metrics: null, verification_notes: null, open: true };
    const verdict = (who: Person, url: string, said: object) =>
      `insert into myfxbook_verdicts values ('${who.id}', '${url}', '${JSON.stringify(said)}')`;
    const silver = { isValid: true, tier: "silver", metrics: { trades: 9 }, notes: ["Steady", "Short record"] };
    await expect(rows(ben, verdict(ben, "mine", silver))).rejects.toMatchObject(refusal);

    await service(verdict(ben, "mine", silver));
    expect(await applyWith(checker, "mine")).toEqual({ ...unchecked, verification_tier: "pending" });
    expect(await applyWith(ben, " mine ")).toEqual({
      myfxbook_verified: true,
      myfxbook_metrics: { trades: 9 },
      verification_tier: "silver",
      verification_notes: "Steady\nShort record",
      open: false,
    });
    await service(verdict(pia, "bad", { isValid: false, tier: "rejected", metrics: null, notes: [] }));
    expect(await applyWith(pia, "bad")).toEqual({ ...unchecked, verification_tier: "rejected" });
  });
});

it("reaches staff when a user reports it", async () => {
  const report = (type: string, reason: string) =>
    rows(
      ana,
      `insert into reports (reporter_id, target_type, target_id, reason, details)
      values ('${ana.id}', '${type}', '${provider}', '${reason}', 'Look')`,
    );
  await report("provider", "scam");
  await report("feed_post", "spam");
  expect(await rows(boss, "select provider_id, category, reason, description from provider_reports")).toEqual([
    { provider_id: provider, category: "fraud", reason: "Scam / fraudulent offers", description: "Look" },
  ]);
  expect(await rows(boss, "select content_type, reason from content_reports")).toEqual([
    { content_type: "feed_post", reason: "spam" },
  ]);
});

it("tells open pages of a signal's changes, but not of each step of its progress", async () => {
  await service(`insert into signals (provider_id, asset, direction, order_type, entry_price, stop_loss, take_profit_1)
    values ('${provider}', 'EUR/USD', 'buy', 'buy_limit', 1.1, 1.05, 1.2)`);
  await service("delete from feed.log");
  await service("update signals set rr_progress = 0.4");
  await service("update signals set rr_progress = 1, status = 'cancelled'");
  expect(await service("select row ->> 'status' as status from feed.log where table_name = 'signals'")).toEqual([
    { status: "cancelled" },
  ]);
});

it("writes the change feed's log without long texts, but for what was deleted", async () => {
  await service("delete from feed.log");
  await service(`insert into feed_posts (user_id, content) values ('${pia.id}', '${"long ".repeat(4000)}')`);
  await service(`insert into feed_comments (post_id, user_id, content) select id, '${ana.id}', 'Yes' from feed_posts`);
  expect(await rows(visitor, "select comment_count from feed_posts")).toEqual([{ comment_count: 1 }]);
  await service("delete from feed_comments");
  await service("delete from feed_posts");
  const log = await service(
    `select table_name, kind, char_length(row ->> 'content') as content from feed.log where kind <> 'UPDATE' order by id`,
  );
  expect(log).toEqual([
    { table_name: "feed_posts", kind: "INSERT", content: null },
    { table_name: "feed_comments", kind: "INSERT", content: 3 },
    { table_name: "feed_comments", kind: "DELETE", content: 3 },
    { table_name: "feed_posts", kind: "DELETE", content: 20_000 },
  ]);
  await expect(rows(boss, "select * from feed.log")).rejects.toMatchObject(refusal);
});
