/*
 * Checks the rules that the database itself keeps for accounts: payments, subscriptions, refunds,
 * referrals, API keys, support chats and the public site. Statements run either as a certain
 * person, to see what that person may do, or through the service, to prepare data and look at what
 * the triggers have done. Forbidden writes show up in two ways, as a refusal or as a statement
 * that touches no row, and the tests tell them apart. All tests share one database and its people,
 * so rows left by one test are still there for the next.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { type Caller, type Database, visitor } from "../server/database";
import { openSchema, type Person, refusal, signUp } from "./test-database";

let db: Database;
let ana: Person;
let ben: Person;
let pia: Person;
let dan: Person;
let editor: Person;

// Signing up comes before the role, which needs the editor's id. The role is given through the
// service, and the other four stay ordinary users.
beforeAll(async () => {
  db = await openSchema();
  ({ ana, ben, pia, dan, editor } = await signUp(db, "ana", "ben", "pia", "dan", "editor"));
  await db.service((sql) => sql("insert into user_roles (user_id, role) values ($1::uuid, 'admin')", [editor.id]));
});
afterAll(() => db.close());

/**
 * Runs one statement as the given person. The facts are handed on to db.as; the newsletter tests
 * use them to give the request's method.
 */
const rows = (who: Caller, statement: string, values: string[] = [], facts = {}) =>
  db.as(who, (sql) => sql(statement, values), facts);

describe("crypto payments", () => {
  // Both arguments are pasted into the statement, one into the column list and one into the
  // values, so each brings its own leading comma. Two empty strings give a plain payment.
  const pay = (extra: string, value: string) =>
    rows(
      ana,
      `insert into crypto_payments (user_id, plan, amount, crypto_type ${extra}) values ($1::uuid, 'Pro', 89, 'BTC' ${value}) returning id`,
      [ana.id],
    );

  // Each pair adds one column that says something about the payment having been made: its status,
  // its transfer or its worth in dollars. The payer may fill in none of them.
  it.each([
    [", status", ", 'confirmed'"],
    [", transaction_hash", ", 'ab'"],
    [", amount_usd", ", 890"],
  ])("can't be declared paid by the payer%s", async (extra, value) => {
    await expect(pay(extra, value)).rejects.toMatchObject(refusal);
  });

  it("can't be recorded with less than the plan costs", async () => {
    const record = (plan: string, amount: string, coin: string) =>
      rows(
        ana,
        "insert into crypto_payments (user_id, plan, amount, crypto_type) values ($1::uuid, $2, $3::numeric, $4)",
        [ana.id, plan, amount, coin],
      );
    // The smallest accepted amount is tested from both sides: 0.00306 BTC is enough for Elite, and
    // 0.00305 is refused.
    await record("Elite", "0.00306", "BTC");
    await expect(record("Elite", "0.00305", "BTC")).rejects.toMatchObject(refusal);
    // The figure alone doesn't help: 199 is refused when the coin is DOGE.
    await expect(record("Elite", "199", "DOGE")).rejects.toMatchObject(refusal);
  });

  it("are confirmed by staff only, and seen by payer and staff", async () => {
    const [payment] = await pay("", "");
    // The update names nothing but the status, so the dollars, the currency and both dates that
    // come back were filled in by the database.
    const confirm = (who: Person) =>
      rows(
        who,
        `update crypto_payments set status = 'confirmed' where id = $1::uuid
         returning amount_usd, currency, confirmed_at, updated_at = confirmed_at as is_dated`,
        [payment?.id],
      );
    // The payer's attempt raises no error, it just finds no row to change. It has to come before
    // the editor's, while the payment is still pending.
    expect(await confirm(ana)).toHaveLength(0);
    expect(await rows(ben, "select id from crypto_payments")).toHaveLength(0);
    // The payment was recorded as 89 BTC, yet it is worth 89 dollars, the price of the plan. The
    // amount is a string because numeric columns arrive as text.
    expect(await confirm(editor)).toEqual([
      { amount_usd: "89", currency: "BTC", confirmed_at: expect.any(Date), is_dated: true },
    ]);
  });

  // The dates pin down what happens when the target month is too short: the surplus days run on
  // into the next one. A month after 31 January 2027 would be 31 February, three days past the
  // 28th, hence 3 March. In the leap year 2028, 30 January leads to 1 March, and a year after 29
  // February 2028 is 1 March 2029.
  it.each([
    ["Trader", "2027-01-31 09:30", "2027-03-03 09:30", 10],
    ["Pro", "2028-01-30 23:59", "2028-03-01 23:59", 999],
    ["Elite", "2027-12-31 00:00", "2028-01-31 00:00", 999],
    ["PRO annual", "2028-02-29 12:00", "2029-03-01 12:00", 999],
  ])("give %s from %s to %s to whose last plan has ended", async (plan, from, to, providers) => {
    const found = await db.service(async (sql) => {
      // Every row of the table uses dan again, so the plan from the row before has to end first.
      await sql("update profiles set subscription_expiry = now() where user_id = $1::uuid", [dan.id]);
      // An amount of 1 is below the price of these plans. It gets in because the service writes it
      // and not the payer.
      await sql(`insert into crypto_payments (user_id, plan, amount, crypto_type) values ($1::uuid, $2, 1, 'BTC')`, [
        dan.id,
        plan,
      ]);
      // The appended "+00" fixes the time to UTC, and the query below reads it back in UTC, so the
      // time zone of the session has no influence. Payments of earlier rows are confirmed by now,
      // so the condition on pending finds just the new one.
      await sql(
        `update crypto_payments set status = 'confirmed', confirmed_at = ($1::text || '+00')::timestamptz
         where user_id = $2::uuid and status = 'pending'`,
        [from, dan.id],
      );
      return sql(
        `select subscription_tier as tier, to_char(subscription_expiry at time zone 'UTC', 'YYYY-MM-DD HH24:MI') as until,
           max_providers as providers from profiles where user_id = $1::uuid`,
        [dan.id],
      );
    });
    // The tier is the first word of the plan in small letters, so "PRO annual" is expected to give
    // "pro".
    expect(found).toEqual([{ tier: plan.split(" ")[0]?.toLowerCase(), until: to, providers }]);
  });

  it("as tips come from the backend only, are worth their amount and seen by the stream's provider", async () => {
    // A tip belongs to a stream and a stream to a provider, so both are made first. This also
    // makes pia a provider for the rest of the tests.
    const [tip] = await db.service(async (sql) => {
      const [provider] = await sql("insert into providers (user_id) values ($1::uuid) returning id", [pia.id]);
      const [stream] = await sql(
        "insert into live_streams (provider_id, title) values ($1::uuid, 'Gold') returning id",
        [provider?.id],
      );
      return sql(
        `insert into crypto_payments (user_id, plan, amount, crypto_type, status)
         values ($1::uuid, 'stream_tip_' || $2, 12.5, 'ETH', 'confirmed') returning id, amount_usd`,
        [ana.id, stream?.id],
      );
    });
    // 12.5 ETH are worth 12.5 dollars here: for a tip the amount is taken as it stands, without a
    // rate of the coin.
    expect(tip?.amount_usd).toBe("12.5");
    // Copies the plan of ana's own genuine tip, so the refusal can't be due to a stream that
    // doesn't exist.
    await expect(
      rows(
        ana,
        `insert into crypto_payments (user_id, plan, amount, crypto_type) select user_id, plan, 5000, 'ETH' from crypto_payments
         where id = $1::uuid`,
        [tip?.id],
      ),
    ).rejects.toMatchObject(refusal);
    // Exactly the tip comes back. The plans that ana has paid for in the tests above stay hidden
    // from pia.
    expect(await rows(pia, "select id from crypto_payments")).toEqual([{ id: tip?.id }]);
    expect(await rows(ben, "select id from crypto_payments")).toHaveLength(0);
  });
});

// Longer terms follow the same calendar rule. Three months after 30 November 2027 would be 30
// February 2028, one day past the 29th, hence 1 March.
it.each([
  ["monthly", "2027-01-31", "2027-03-03"],
  ["quarterly", "2027-11-30", "2028-03-01"],
  ["yearly", "2028-02-29", "2029-03-01"],
])(
  "opens a %s subscription to a provider once its payment is confirmed, and renews it from that day",
  async (plan, from, to) => {
    const [subscription, ...others] = await db.service(async (sql) => {
      // pia may be a provider already from the test of the tips, and a second row must not stop
      // this test.
      await sql("insert into providers (user_id) values ($1::uuid) on conflict do nothing", [pia.id]);
      // Two payments are confirmed in turn: the one of 2026-05-05 comes first, and the one of the
      // day under test renews the subscription.
      for (const day of ["2026-05-05", from]) {
        await sql(
          `insert into provider_subscription_payments (user_id, provider_id, plan, amount, crypto_type)
         select $1::uuid, id, $2, 29, 'BTC' from providers where user_id = $3::uuid`,
          [dan.id, plan, pia.id],
        );
        // Just the payment inserted before it is still pending, so each round confirms its own.
        await sql(
          `update provider_subscription_payments set status = 'payment_confirmed', confirmed_at = ($1::text)::timestamptz
         where status = 'payment_pending'`,
          [`${day}T08:00:00Z`],
        );
      }
      return sql(
        `select status, tier, to_char(started_at at time zone 'UTC', 'YYYY-MM-DD') as from,
         to_char(expires_at at time zone 'UTC', 'YYYY-MM-DD') as to from provider_subscriptions where user_id = $1::uuid`,
        [dan.id],
      );
    });
    // However many payments there were, one subscription remains, and its start has moved to the
    // day of the last payment.
    expect(others).toEqual([]);
    expect(subscription).toEqual({ status: "active", tier: "basic", from, to });
  },
);

it("enters decided payments and refunds in the books, and looks after a failed one until its payer pays", async () => {
  const { finn } = await signUp(db, "finn");
  // Records a new payment, decides it, and returns both tables as they are then. The earlier
  // payment is decided already, so the second call leaves it alone.
  const decide = (status: string) =>
    db.service(async (sql) => {
      await sql(
        "insert into crypto_payments (user_id, plan, amount, crypto_type) values ($1::uuid, 'Pro', 0.00137, 'BTC')",
        [finn.id],
      );
      await sql("update crypto_payments set status = $1 where user_id = $2::uuid and status = 'pending'", [
        status,
        finn.id,
      ]);
      // Sorting by status puts "completed" before "failed", which gives the comparison below a
      // fixed order.
      const ledger = await sql(
        "select status, amount from payment_transactions where user_id = $1::uuid order by status",
        [finn.id],
      );
      const recovery = await sql("select status, amount from payment_recovery where user_id = $1::uuid", [finn.id]);
      return { ledger, recovery };
    });
  // The books hold dollars: 0.00137 BTC for Pro are entered as 89. A payment with the status
  // "rejected" appears there as "failed".
  const failed = { status: "failed", amount: "89" };
  expect(await decide("rejected")).toEqual({ ledger: [failed], recovery: [{ status: "pending", amount: "89" }] });
  // The later success adds an entry and leaves the failed one in the books. The recovery is no new
  // row but the same one, now "recovered".
  expect(await decide("confirmed")).toEqual({
    ledger: [{ status: "completed", amount: "89" }, failed],
    recovery: [{ status: "recovered", amount: "89" }],
  });

  await rows(
    finn,
    "insert into refund_requests (user_id, subscription_tier, reason) values ($1::uuid, 'pro', 'Not for me')",
    [finn.id],
  );
  // The decision is made as staff, while the refund it leads to is read through the service. Both
  // statements find finn's single request by his id.
  const settle = async (status: string) => {
    const request = "select id from refund_requests where user_id = $1::uuid";
    await rows(editor, `update refund_requests set status = $2 where id = (${request})`, [finn.id, status]);
    const refund = `select refund_amount, status from payment_refunds where request_id = (${request})`;
    return db.service((sql) => sql(refund, [finn.id]));
  };
  // Approval creates the refund with the full price. Marking the request as paid completes that
  // same refund, so there is still one row.
  expect(await settle("approved")).toEqual([{ refund_amount: "89", status: "pending" }]);
  expect(await settle("paid")).toEqual([{ refund_amount: "89", status: "completed" }]);
});

it("asks back what the user's plan cost, whatever the request says", async () => {
  // The request claims 5000 BTC, a reference of its own and a date in the year 2000. Reading it
  // back as staff shows what the database has kept of that.
  const ask = async (who: Person) => {
    await rows(
      who,
      `insert into refund_requests (user_id, subscription_tier, amount_paid, payment_currency, payment_reference, reason, created_at)
       values ($1::uuid, 'pro', 5000, 'BTC', 'mine', 'Not for me', '2000-01-01')`,
      [who.id],
    );
    // The left join keeps the request in the result when no payment belongs to it; its plan is
    // null then.
    return rows(
      editor,
      `select amount_paid, payment_currency, payment_reference, r.created_at > now() - interval '1 minute' as is_dated, plan
       from refund_requests r left join crypto_payments p on p.id = payment_id where r.user_id = $1::uuid`,
      [who.id],
    );
  };
  const { cleo } = await signUp(db, "cleo");
  // pia has paid for no plan, so there is nothing to ask back, although the request goes through.
  expect(await ask(pia)).toEqual([
    { amount_paid: "0", payment_currency: null, payment_reference: null, is_dated: true, plan: null },
  ]);
  await db.service(async (sql) => {
    await sql("update profiles set subscription_tier = 'elite' where user_id = $1::uuid", [cleo.id]);
    // Just one of these payments may be chosen. Of the two confirmed ones for Elite, a2 is the
    // later. a5 and a3 are more recent but are for another plan and for a tip, and a4 is still
    // pending.
    await sql(
      `insert into crypto_payments (user_id, plan, amount, crypto_type, status, transaction_hash, confirmed_at) values
         ($1::uuid, 'Elite', 199, 'USDT_TRC20', 'confirmed', 'a1', now() - interval '2 months'),
         ($1::uuid, 'Elite', 0.0796, 'ETH', 'confirmed', 'a2', now() - interval '2 days'),
         ($1::uuid, 'Trader', 39, 'BTC', 'confirmed', 'a5', now() - interval '1 day'),
         ($1::uuid, 'stream_tip_x', 900, 'BTC', 'confirmed', 'a3', now() - interval '1 day'),
         ($1::uuid, 'Elite', 199, 'BTC', 'pending', 'a4', null)`,
      [cleo.id],
    );
  });
  // The payment was 0.0796 ETH, but the amount to give back is the plan's price of 199 dollars.
  // Coin and reference are those of a2.
  expect(await ask(cleo)).toEqual([
    { amount_paid: "199", payment_currency: "ETH", payment_reference: "a2", is_dated: true, plan: "Elite" },
  ]);
});

it("leads a referral from sign-up over the confirmed address to its paid plans", async () => {
  const stages = await db.service(async (sql) => {
    // Three programs, so that the choice shows: "Over" is the latest but inactive, and of the two
    // active ones "New" is later than "Old".
    await sql(`insert into referral_programs (name, referrer_reward_type, referee_reward_type, is_active, created_at)
      values ('Old', 'credits', 'credits', true, '2026-01-01'), ('New', 'credits', 'credits', true, '2026-02-01'),
        ('Over', 'credits', 'credits', false, '2026-03-01')`);
    const [user] = await sql("insert into auth.users (email) values ('new@vornacle.test') returning id");
    const seen: unknown[] = [];
    // The statements run in this order for the same new user, and the state is noted after each.
    // ben's id is written into the first one because $1 is taken by the new user.
    for (const statement of [
      `insert into referrals (referrer_id, referred_id) values ('${ben.id}', $1::uuid)`,
      "update auth.users set email_confirmed_at = now() where id = $1::uuid",
      "insert into crypto_payments (user_id, plan, amount, crypto_type, status) values ($1::uuid, 'stream_tip_x', 5, 'BTC', 'confirmed')",
      "insert into crypto_payments (user_id, plan, amount, crypto_type, status) values ($1::uuid, 'Trader', 39, 'BTC', 'confirmed')",
      "insert into crypto_payments (user_id, plan, amount, crypto_type, status) values ($1::uuid, 'Elite', 199, 'BTC', 'confirmed')",
    ]) {
      await sql(statement, [user?.id]);
      // The outer joins let stages without earnings appear with null. The condition also requires
      // that the program counts a single referral, so a second count would leave the stage empty.
      const [row] = await sql(
        `select r.status, reward_amount::float8 as reward, name, total_conversions, amount::float8 as earned
         from referral_programs p left join referrals r on r.program_id = p.id left join provider_earnings e on e.id = r.id
         where total_referrals = 1 and referred_id = $1::uuid`,
        [user?.id],
      );
      // Keeps the bare values in the order of the selected columns, which the expected lists below
      // rely on.
      seen.push(Object.values(row ?? {}));
    }
    return seen;
  });
  // Confirming the address completes the referral and counts as its one conversion, and a tip
  // changes nothing. Plans bring a tenth of their price, and the sums add up: 3.9 for Trader at
  // 39, then 19.9 more for Elite at 199, which makes 23.8.
  expect(stages).toEqual([
    ["pending", null, "New", 0, null],
    ["completed", null, "New", 1, null],
    ["completed", null, "New", 1, null],
    ["converted", 3.9, "New", 1, 3.9],
    ["converted", 23.8, "New", 1, 23.8],
  ]);
  expect(await rows(ben, "select id from referrals")).toHaveLength(1);
  expect(await rows(ana, "select id from referrals")).toHaveLength(0);
});

describe("API keys", () => {
  // The default label has blanks around it on purpose: the next test but one expects it to be
  // stored as "Bot".
  const create = (who: Caller, label = " Bot ", scopes = "{signals:read}") =>
    rows(who, "select * from create_public_api_key($1, $2::text[])", [label, scopes]);
  // A negative number of days puts the end into the past, so -1 gives a membership that ended
  // yesterday.
  const join = (tier: string, days: number) =>
    db.service((sql) =>
      sql(
        "update profiles set subscription_tier = $1, subscription_expiry = now() + $2::interval where user_id = $3::uuid",
        [tier, `${days} days`, ana.id],
      ),
    );

  it("need a running Elite membership, a label and known scopes", async () => {
    await expect(create(visitor)).rejects.toMatchObject(refusal);
    // Each case lacks one half of the condition: a running membership of a lower tier, and an
    // Elite one that is over.
    for (const [tier, days] of [
      ["pro", 5],
      ["elite", -1],
    ] as const) {
      await join(tier, days);
      await expect(create(ana)).rejects.toThrow("active Elite membership");
    }
    // With the membership in order, the errors below can come only from the label and the scopes.
    await join("elite", 5);
    await expect(create(ana, "  ")).rejects.toThrow("1 to 64");
    // An empty list is refused, and so is one where a known scope stands beside an unknown one.
    for (const scopes of ["{}", "{signals:read,signals:write}"])
      await expect(create(ana, "Bot", scopes)).rejects.toThrow("scopes");
  });

  it("are told once, kept as a digest, and never come back to life", async () => {
    await join("elite", 5);
    const [made] = await create(ana);
    expect(made?.raw_key).toMatch(/^vn_[a-z0-9]{32,}$/);
    // Reads the whole row as one text, so that the check below would notice the key in whatever
    // column it stood.
    const [stored] = await rows(ana, "select to_json(k)::text as text from public_api_keys k where id = $1::uuid", [
      made?.id,
    ]);
    // The prefix is the first eight characters, "vn_" and five more, by which the owner can
    // recognise the key.
    expect(JSON.parse(stored?.text)).toMatchObject({
      key_prefix: made?.raw_key.slice(0, 8),
      label: "Bot",
      is_active: true,
    });
    expect(stored?.text).not.toContain(made?.raw_key);
    // An error and an empty result are both fine here. What counts is that even staff get no
    // digest to see.
    expect(await rows(editor, "select * from public_api_key_secrets").catch(() => [])).toEqual([]);
    // Finds the key by the SHA-256 of its text in hex, which proves how the digest is made and
    // that it belongs to this key.
    expect(
      await db.service((sql) =>
        sql("select key_id from public_api_key_secrets where digest = encode(sha256(($1::text)::bytea), 'hex')", [
          made?.raw_key,
        ]),
      ),
    ).toEqual([{ key_id: made?.id }]);

    // Both helpers return the rows they touched, so a length of 0 means that the person couldn't
    // reach the key.
    const change = (who: Person, what: string) =>
      rows(who, `update public_api_keys set ${what} where id = $1::uuid returning id`, [made?.id]);
    const remove = (who: Person) =>
      rows(who, "delete from public_api_keys where id = $1::uuid returning id", [made?.id]);
    // A key that is still active can't be deleted, not even by its owner. The same call succeeds
    // at the end, once the key is switched off.
    expect(await remove(ana)).toHaveLength(0);
    expect(await change(ben, "is_active = false")).toHaveLength(0);
    // Switching off is allowed, but not together with a new rate limit. The statement fails as a
    // whole, so the key is still active for the next line.
    await expect(change(ana, "is_active = false, rate_limit_per_minute = 9000")).rejects.toMatchObject(refusal);
    expect(await change(ana, "is_active = false")).toHaveLength(1);
    // Switching off is final for the owner and for staff alike.
    for (const who of [ana, editor]) await expect(change(who, "is_active = true")).rejects.toMatchObject(refusal);
    expect(await remove(ana)).toHaveLength(1);
  });
});

it("lets only the chat's user and staff write after the hand-off, each under the own name", async () => {
  const [transfer] = await db.service((sql) =>
    sql("insert into support_transfer_requests (user_id) values ($1::uuid) returning id", [ana.id]),
  );
  // The person and the role they claim are separate arguments, so that a wrong pairing can be
  // tried.
  const say = (who: Person, as: string) =>
    rows(
      who,
      "insert into live_chat_messages (transfer_id, sender_id, sender_type, content) values ($1::uuid, $2::uuid, $3, 'Hi')",
      [transfer?.id, who.id, as],
    );
  await say(ana, "user");
  await say(editor, "admin");
  // The user can't pose as staff or as the system, a stranger can't join in, and staff can't write
  // in the user's role.
  for (const [who, as] of [
    [ana, "admin"],
    [ana, "system"],
    [ben, "user"],
    [editor, "user"],
  ] as const) {
    await expect(say(who, as)).rejects.toMatchObject(refusal);
  }
  // Two messages are there, the two allowed ones, so the refused attempts have left nothing
  // behind.
  expect(await rows(ana, "select id from live_chat_messages")).toHaveLength(2);
  expect(await rows(ben, "select id from live_chat_messages")).toHaveLength(0);

  const status = async () =>
    (
      await db.service((sql) => sql("select status from support_transfer_requests where id = $1::uuid", [transfer?.id]))
    )[0];
  // Closes the chat to see whose message opens it again. The editor's must come first, since ana's
  // changes the status.
  await db.service((sql) =>
    sql("update support_transfer_requests set status = 'resolved' where id = $1::uuid", [transfer?.id]),
  );
  await say(editor, "admin");
  expect(await status()).toEqual({ status: "resolved" });
  await say(ana, "user"); // who would otherwise wait for an answer forever
  expect(await status()).toEqual({ status: "pending" });
});

it("takes what people write to us in the order in which it came, and shows them no other's", async () => {
  // Each row claims to be from 2020, as if it had been waiting for years.
  const writes = {
    support_tickets: "(created_at, name, email, message) values ('2020-01-01', 'Ana', 'a@vornacle.test', 'Hi')",
    feedback_submissions: "(created_at, user_id, rating) values ('2020-01-01', auth.uid(), 3)",
    content_appeals: "(created_at, user_id, reason) values ('2020-01-01', auth.uid(), 'It was a joke')",
  };
  for (const [table, row] of Object.entries(writes)) {
    await rows(ana, `insert into ${table} ${row}`);
    // Finds the new row only if the database has replaced the claimed date with the present time.
    const late = `select id from ${table} where created_at > now() - interval '1 minute'`;
    // The table's name is given as the message, so that a failure tells which of the three it
    // concerns.
    expect(await db.service((sql) => sql(late)), table).toHaveLength(1);
    expect(await rows(ben, late), table).toHaveLength(0);
  }
  // Somebody without an account can write a ticket too, but can't read it back.
  await rows(visitor, `insert into support_tickets ${writes.support_tickets}`);
  expect(await rows(visitor, "select id from support_tickets")).toHaveLength(0);
});

describe("the public site", () => {
  it("takes newsletter addresses again and again, and tells none", async () => {
    // The upsert overwrites the source of an address that is there already. The method is given as
    // POST, while the reads and updates below give GET and PATCH.
    const subscribe = (source: string, email = "me@vornacle.test") =>
      rows(
        visitor,
        `insert into email_subscribers (email, source, is_verified) values ($2, $1, false)
         on conflict (email) do update set email = excluded.email, source = excluded.source, is_verified = excluded.is_verified`,
        [source, email],
        { method: "POST" },
      );
    await subscribe("tool: pip");
    // Blanks and capitals make no new subscriber: this is the same address as before, and the list
    // below shows one row with the later source.
    await subscribe("blog: footer", " Me@Vornacle.test");
    // An address in angle brackets, one that starts with an invisible zero-width space, and two
    // addresses in one field.
    for (const typed of ["<me@vornacle.test>", "\u200bme@vornacle.test", "me@vornacle.test,you@vornacle.test"]) {
      await expect(subscribe("", typed), typed).rejects.toMatchObject(refusal);
    }
    // Tries the conflict on the id instead of the address, which would put a new address into an
    // existing row.
    await expect(
      rows(
        visitor,
        `insert into email_subscribers (id, email) select id, 'thief@vornacle.test' from email_subscribers
         on conflict (id) do update set email = excluded.email`,
        [],
        { method: "POST" },
      ),
    ).rejects.toMatchObject(refusal);
    await expect(
      rows(visitor, "insert into email_subscribers (email, is_verified) values ('x@vornacle.test', true)", [], {
        method: "POST",
      }),
    ).rejects.toMatchObject(refusal);
    // Reading and changing raise no error but find nothing, so the answer doesn't reveal whether
    // an address is on the list.
    for (const who of [visitor, ana]) {
      expect(await rows(who, "select * from email_subscribers", [], { method: "GET" })).toHaveLength(0);
      expect(
        await rows(who, "update email_subscribers set source = 'x' where true returning id", [], { method: "PATCH" }),
      ).toEqual([]);
    }
    expect(await rows(editor, "select email, source from email_subscribers", [], { method: "GET" })).toEqual([
      { email: "me@vornacle.test", source: "blog: footer" },
    ]);
  });

  it("shows published articles, counts their views and reckons their reading time", async () => {
    // 201 words are expected to take two minutes.
    const content = `<p class="a b c">${"word ".repeat(201)}</p>`;
    const [post] = await rows(
      editor,
      "insert into blog_posts (title, slug, content) values ('Pips', 'pips', $1) returning id, reading_time_minutes, updated_at",
      [content],
    );
    expect(post?.reading_time_minutes).toBe(2);
    // A new article isn't published yet, so visitors don't see it.
    expect(await rows(visitor, "select id from blog_posts")).toHaveLength(0);
    // The viewer is pasted in as SQL, so callers pass null or an id in quotes.
    const view = (viewer: string) =>
      rows(visitor, `insert into blog_post_views (post_id, viewer_id) values ($1::uuid, ${viewer})`, [post?.id]);
    await view("null");
    // A visitor can't enter a view in somebody else's name.
    await expect(view(`'${ana.id}'`)).rejects.toMatchObject(refusal);
    // ben has switched off usage analytics. His view below is accepted without an error, but it
    // isn't counted.
    await rows(ben, `insert into feed_preferences (user_id, usage_analytics) values ('${ben.id}', false)`);
    await rows(ben, "insert into blog_post_views (post_id) values ($1::uuid)", [post?.id]);
    const [viewed] = await rows(editor, "select view_count, updated_at from blog_posts");
    // Of the views tried, just the visitor's counts. Counting must not touch updated_at either, or
    // each reader would make the article look newly edited.
    expect(viewed).toEqual({ view_count: 1, updated_at: post?.updated_at });
    await rows(editor, "update blog_posts set status = 'published' where true");
    const [published] = await rows(visitor, "select updated_at > $1::timestamptz as later from blog_posts", [
      post?.updated_at.toISOString(),
    ]);
    // Publishing is a real change, so here the date does move on.
    expect(published?.later).toBe(true);
  });

  it("shows testimonials once staff approved them", async () => {
    const praise = (who: Person, approved: boolean) =>
      rows(
        who,
        `insert into testimonials (user_id, content, rating, is_approved) values ($1::uuid, 'Good', 5, ${approved})`,
        [who.id],
      );
    await expect(praise(ana, true)).rejects.toMatchObject(refusal);
    await praise(ana, false);
    const approve = (who: Person) => rows(who, "update testimonials set is_approved = true where true returning id");
    // Gives the number of testimonials seen by a visitor, by ben and by ana, the author, in this
    // order.
    const seen = async () =>
      Promise.all([visitor, ben, ana].map(async (who) => (await rows(who, "select id from testimonials")).length));
    // The author's attempt touches no row, so the testimonial is still unapproved for the counts
    // that follow.
    expect(await approve(ana)).toHaveLength(0);
    expect(await seen()).toEqual([0, 0, 1]);
    // Staff may approve praise but not rewrite it.
    await expect(rows(editor, "update testimonials set content = 'Great'")).rejects.toMatchObject(refusal);
    expect(await approve(editor)).toHaveLength(1);
    expect(await seen()).toEqual([1, 1, 1]);
  });

  it("says itself which reviewer is a provider", async () => {
    const { fan, mentor } = await signUp(db, "fan", "mentor");
    await db.service((sql) => sql("insert into providers (user_id) values ($1::uuid)", [mentor.id]));
    // Returns the type that was stored, which may differ from the one claimed.
    const kind = async (who: Person, claimed: string) => {
      const review = "insert into testimonials (user_id, content, rating, user_type) values ($1::uuid, 'Good', 5, $2)";
      return (await rows(who, `${review} returning user_type`, [who.id, claimed]))[0]?.user_type;
    };
    // Both claim the wrong type. Neither is refused: the database puts the right one in its place,
    // judging by whether the person is a provider.
    expect(await kind(fan, "Signal Provider")).toBe("follower");
    expect(await kind(mentor, "follower")).toBe("provider");
  });
});
