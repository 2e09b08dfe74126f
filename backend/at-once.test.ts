/*
 * Starts competing operations together and checks that the tables end in a state that fits one of
 * them having gone first. Tests make fresh people and providers, send the rival writes through
 * Promise.all, and then read the outcome with service statements. They share one backend, its
 * sample staff and the `made` counter, so a test that changes the staff has to restore them. The
 * last test reads a counter that covers everything before it and therefore has to stay at the end.
 */
import { createHash, generateKeyPairSync, sign } from "node:crypto";
import { setTimeout as wait } from "node:timers/promises";
import type { SupabaseClient } from "@supabase/supabase-js";
import { afterAll, beforeAll, expect, it } from "vitest";
import { writePrices } from "./engine/prices";
import { runStatusEngine } from "./engine/status-engine";
import { tellEverybody } from "./engine/tell-people";
import { sampleIds } from "./seed/sample-ids";
import type { Row } from "./server/database";
import { PostgresServer } from "./server/postgres-server";
import { hashPassword } from "./server/sign-in/passwords";
import { type TestBackend, testBackend } from "./testing/test-backend";

/**
 * What several people do at the same moment. The embedded database takes one after the other anyway; with
 * TEST_DATABASE_URL their transactions really run at once.
 */
const google = generateKeyPairSync("rsa", { modulusLength: 2048 });
/**
 * The backend gets the public key as JSON text. The Google test signs its own token with the
 * private half and names this key by its kid, "one".
 */
const googleKeys = JSON.stringify({ keys: [{ ...google.publicKey.export({ format: "jwk" }), kid: "one" }] });

let backend: TestBackend;
beforeAll(async () => {
  backend = await testBackend({ googleClientId: "our-site", googleKeys });
});
afterAll(() => backend.stop());

interface Person {
  id: string;
  client: SupabaseClient;
}

/**
 * Values are passed as text only, so a statement casts them where it needs another type, as in
 * ($1::text)::uuid.
 */
const rows = (statement: string, ...values: string[]) => backend.db.service((sql) => sql(statement, values));
/**
 * Without a row this gives an empty object, so a missing row shows up as a failed comparison
 * instead of an error while reading a column.
 */
const one = async (statement: string, ...values: string[]) => (await rows(statement, ...values))[0] ?? {};

/**
 * Shared by all tests, because emails must stay unique across the one backend.
 */
let made = 0;
const people = (count: number): Promise<Person[]> =>
  Promise.all(
    Array.from({ length: count }, async () => {
      // The counter goes up before the first await of each callback, so people made in parallel
      // get different numbers: three from a fresh start are person-0, person-1 and person-2.
      const email = `person-${made++}@vornacle.test`;
      const { id } = await one(
        "insert into auth.users (email, email_confirmed_at) values ($1, now()) returning id",
        email,
      );
      return { id, client: await backend.signedInAs(email) };
    }),
  );

async function newProvider() {
  const [owner] = (await people(1)) as [Person];
  const { id } = await one("insert into providers (user_id) values (($1::text)::uuid) returning id", owner.id);
  return { owner, id: id as string };
}

/**
 * A price between the stop at 1 and the target at 1.2 reaches neither. The engine test below
 * writes 1.11 to 1.13, so there it is the provider who ends these signals.
 */
async function openSignals(provider: string, count: number): Promise<string[]> {
  const added = await rows(
    `insert into signals (provider_id, asset, direction, order_type, entry_price, stop_loss, take_profit_1, status, activated_at)
     select ($1::text)::uuid, 'RACE/USD', 'buy', 'market', 1.1, 1, 1.2, 'active', now()
     from generate_series(1, ($2::text)::int) returning id`,
    provider,
    String(count),
  );
  return added.map(({ id }) => id);
}

const handInPapers = (person: string) =>
  rows(
    `insert into kyc_submissions (user_id, full_name, id_document_type, id_document_url, proof_of_address_type,
       proof_of_address_url) values (($1::text)::uuid, 'Ana', 'passport', 'a', 'bill', 'b')`,
    person,
  );

/**
 * Rounds run one after another; only the work inside one round competes.
 */
const times = async (count: number, work: () => Promise<void>) => {
  for (let at = 0; at < count; at++) await work();
};

it("counts every signal that ends, and journals every copy that came before", async () => {
  await rows("delete from live_prices"); // the provider's word decides
  const { owner, id } = await newProvider();
  const fans = await people(4);
  const close = (signal: string, result: string) =>
    owner.client.from("signals").update({ status: "closed", result }).eq("id", signal).throwOnError();
  await times(10, async () => {
    const [won, ...lost] = (await openSignals(id, 3)) as [string, ...string[]];
    // These queries are lazy: the client sends each one only when it is awaited. Promise.all below
    // therefore decides the order in which they start.
    const copies = fans.map(({ client, id: user_id }) =>
      client.from("copied_signals").insert({ user_id, signal_id: won }),
    );
    const [early, late] = [copies.slice(0, 2), copies.slice(2)];
    // Two copies are sent before the winning close and two after it. A copy may come too late and
    // be turned down, so its error isn't thrown, whereas a failing close ends the test.
    await Promise.all([...early, close(won, "win"), ...late, ...lost.map((signal) => close(signal, "loss"))]);
  });
  // Ten rounds with one win and two losses make 10 of 30, or 33.33 percent. One loss missed by the
  // count would already give 10 of 29, or 34.48.
  expect(await one("select win_rate::float from providers where id = ($1::text)::uuid", id)).toEqual({
    win_rate: 33.33,
  });
  const left =
    "select count(*)::int as left from copied_signals where not is_journaled and user_id = any (($1::text)::uuid[])";
  // A list inside a template string is joined with commas, so the braces around it make a Postgres
  // array literal such as {id1,id2}. Zero means that no copy that got in was left out of the
  // journal.
  expect(await one(left, `{${fans.map((fan) => fan.id)}}`)).toEqual({ left: 0 });
});

it("lets a provider close everything while the engine looks at it and followers end their accounts", async () => {
  const { owner, id } = await newProvider();
  // Each round has its own price and its own followers, since those of the round before have ended
  // their accounts.
  for (const price of [1.11, 1.12, 1.13]) {
    const fans = await people(3);
    for (const { client, id: user_id } of fans) {
      await client.from("provider_followers").insert({ user_id, provider_id: id }).throwOnError();
    }
    const leave = ({ client }: Person) => client.functions.invoke("delete-user-account", { body: {} });
    await openSignals(id, 20);
    await backend.db.service((sql) => writePrices(sql, [{ symbol: "RACE/USD", price }]));
    const all = owner.client.from("signals").update({ status: "closed", result: "win" });
    const closing = all.eq("provider_id", id).eq("status", "active").throwOnError();
    // The engine runs and tellEverybody start while this list is built; `closing` is a lazy query
    // and is sent when Promise.all takes it up. The engine runs twice, so it also competes with
    // itself.
    const running = [runStatusEngine(backend.db), tellEverybody(backend.db), closing, runStatusEngine(backend.db)];
    const left = await Promise.all([...fans.map(leave), ...running]);
    // Promise.all keeps the order, so the first three answers belong to the ending accounts. An
    // invoked function reports its failure in `error` rather than by throwing, so it has to be
    // checked here; failures of the others reject the whole call.
    expect(left.slice(0, fans.length)).toMatchObject(fans.map(() => ({ error: null })));
  }
  const [open] = await rows(
    "select count(*)::int from signals where status = 'active' and provider_id = ($1::text)::uuid",
    id,
  );
  expect(open).toEqual({ count: 0 });
});

it("lets a provider take back what waits while followers copy it", async () => {
  const { owner, id } = await newProvider();
  const fans = await people(6);
  await times(5, async () => {
    // These signals are still pending, which is the state that `takeBack` looks for.
    const waiting = await rows(
      `insert into signals (provider_id, asset, direction, order_type, entry_price)
       select ($1::text)::uuid, 'RACE/USD', 'buy', 'buy_limit', 1.1 from generate_series(1, 2) returning id`,
      id,
    );
    // The index restarts in each half, so three followers pick signals 0, 1 and 0. Both signals
    // are wanted before and after the deletion is sent. A copy may fail because its signal is
    // gone, and that error is left alone.
    const copy = ({ client, id: user_id }: Person, at: number) =>
      client.from("copied_signals").insert({ user_id, signal_id: waiting[at % 2]?.id });
    const takeBack = owner.client.from("signals").delete().eq("provider_id", id).eq("status", "pending");
    const [early, late] = [fans.slice(3), fans.slice(0, 3)];
    // The deletion is sent between the two halves, and it alone must succeed, whatever copies got
    // in first.
    await Promise.all([...early.map(copy), tellEverybody(backend.db), takeBack.throwOnError(), ...late.map(copy)]);
  });
  // Five rounds made ten signals and took all of them back, so none may remain in the total.
  expect(await one("select total_signals from providers where id = ($1::text)::uuid", id)).toEqual({
    total_signals: 0,
  });
});

it("has every follower in the provider's channel and in the count", async () => {
  const providers = await Promise.all([newProvider(), newProvider(), newProvider()]);
  const fans = await people(8);
  await Promise.all([
    ...fans.map(async ({ client, id: user_id }, at) => {
      // Rotates the list: follower 0 names the providers as 0, 1, 2, follower 1 as 1, 2, 0 and
      // follower 2 as 2, 0, 1. Statements running together thus reach the same providers in
      // different orders, which invites circular waiting.
      const wanted = [...providers.slice(at % 3), ...providers.slice(0, at % 3)];
      const follow = () =>
        client.from("provider_followers").insert(wanted.map(({ id }) => ({ user_id, provider_id: id })));
      await follow().throwOnError();
      // Following, leaving and following again moves count and membership both ways, yet everybody
      // ends up as a follower.
      await client.from("provider_followers").delete().eq("user_id", user_id).throwOnError();
      await follow().throwOnError();
    }),
    ...providers.map(({ owner, id }) =>
      owner.client.rpc("ensure_provider_channel", { _provider_id: id }).throwOnError(),
    ),
  ]);
  for (const { id } of providers) {
    // The channel has one member besides the followers, which is taken off: eight followers make
    // nine members and give 8 here.
    const found = await one(
      `select followers_count as counted, (select count(*)::int - 1 from chat_group_members m join chat_groups g on g.id = m.group_id
         where g.provider_id = p.id) as listening from providers p where id = ($1::text)::uuid`,
      id,
    );
    expect(found).toEqual({ counted: 8, listening: 8 });
  }
  // Followers leave a provider while its owner's account is deleted. Nothing is compared
  // afterwards; the test passes if none of the statements fails.
  const [gone] = providers as [(typeof providers)[0], ...unknown[]];
  await Promise.all([
    ...fans.map(({ client }) => client.from("provider_followers").delete().eq("provider_id", gone.id).throwOnError()),
    rows("delete from auth.users where id = ($1::text)::uuid", gone.owner.id),
  ]);
});

/**
 * One kind of decision, written as pieces of SQL that the two tests below put into their
 * statements. Each `row` has to use $1, because Postgres refuses a value that the statement
 * doesn't mention; hence titles such as 'Race' || $1.
 */
interface Decision {
  /** A row for the person `$1`, which staff decide about. */
  row: string;
  /**
   * The first staff member picks the first choice and the second one the other. Where both are the
   * same, as with "claimed", only the number of changed rows shows that one decision counted.
   */
  choices: [string, string];
  /** An expression that says which of the two choices the other tables show for the person `$1`. */
  told?: string;
}

/**
 * With the default rule, any row of the person is enough.
 */
const has = (table: string, rule = "true") =>
  `exists (select from ${table} where user_id = ($1::text)::uuid and ${rule})`;
/**
 * It doesn't matter which provider this is, but at least one has to exist.
 */
const provider = "(select id from providers limit 1)";
/**
 * Stands where a single value is expected, so a decision that uses it works only while the person
 * has exactly one row in the queue.
 */
const flagged = `(select id from moderation_queue where user_id = ($1::text)::uuid)`;

/** Everything that staff decide, by its table. */
const decisions: Record<string, Decision> = {
  provider_applications: {
    row: "(user_id, applicant_name, email, experience, strategy) values (($1::text)::uuid, 'Ana', 'a@a.test', 'Years', 'Trend')",
    choices: ["approved", "rejected"],
    told: `case when ${has("user_roles", "role = 'provider'")} and ${has("providers")} then 'approved' else 'rejected' end`,
  },
  kyc_submissions: {
    row: `(user_id, full_name, id_document_type, id_document_url, proof_of_address_type, proof_of_address_url)
      values (($1::text)::uuid, 'Ana', 'passport', 'a', 'bill', 'b')`,
    choices: ["approved", "rejected"],
  },
  moderation_queue: {
    row: "(user_id, content_id, content_type) values (($1::text)::uuid, gen_random_uuid(), 'feed_post')",
    choices: ["approved", "rejected"],
  },
  content_appeals: {
    row: `(user_id, reason, moderation_item_id, restores_content) values (($1::text)::uuid, 'A joke', ${flagged}, true)`,
    choices: ["approved", "rejected"],
    told: `(select case status when 'approved' then status else 'rejected' end from moderation_queue where id = ${flagged})`,
  },
  ban_appeals: {
    row: "(user_id, reason, ban_id) select user_id, 'It was not me', id from user_bans where user_id = ($1::text)::uuid",
    choices: ["approved", "rejected"],
    told: `case when ${has("user_bans", "is_active")} then 'rejected' else 'approved' end`,
  },
  provider_violations: {
    row: `(provider_id, violation_type) values (${provider}, 'late' || $1)`,
    choices: ["resolved", "escalated"],
  },
  provider_reports: {
    row: `(provider_id, reporter_id, reason) values (${provider}, ($1::text)::uuid, 'Spam')`,
    choices: ["resolved", "dismissed"],
  },
  fraud_alerts: { row: "(alert_type, risk_score) values ('race' || $1, 50)", choices: ["resolved", "false_positive"] },
  system_alerts: { row: "(title) values ('Race' || $1)", choices: ["acknowledged", "resolved"] },
  support_transfer_requests: { row: "(user_id) values (($1::text)::uuid)", choices: ["claimed", "claimed"] },
  crypto_payments: {
    row: "(user_id, plan, amount, crypto_type) values (($1::text)::uuid, 'Pro', 89, 'USDT_TRC20')",
    choices: ["confirmed", "rejected"],
    told: `case when ${has("profiles", "subscription_tier = 'pro'")} then 'confirmed' else 'rejected' end`,
  },
  provider_subscription_payments: {
    row: `(user_id, provider_id, plan, amount, crypto_type) values (($1::text)::uuid, ${provider}, 'monthly', 29, 'BTC')`,
    choices: ["payment_confirmed", "payment_rejected"],
    told: `case when ${has("provider_subscriptions")} then 'payment_confirmed' else 'payment_rejected' end`,
  },
  payout_requests: {
    row: "(user_id, amount, crypto_type, wallet_address) values (($1::text)::uuid, 0, 'BTC', 'wallet')",
    choices: ["approved", "rejected"],
    told: `(select string_agg(substr(type, 8), '+') from notifications where user_id = ($1::text)::uuid and type like 'payout%')`,
  },
  refund_requests: {
    row: "(user_id, subscription_tier, reason) values (($1::text)::uuid, 'pro', 'Not for me')",
    choices: ["approved", "rejected"],
  },
  payment_transactions: {
    row: "(transaction_id, user_id, amount) values ('RACE', ($1::text)::uuid, 39)",
    choices: ["success", "failed"],
  },
};

// Each table gets a test of its own, in which two staff members decide differently about the same
// row, for five people in turn.
it.each(Object.entries(decisions))(
  "takes one of two decisions on %s, and all that follows from it alone",
  async (table, decision) => {
    const staff = [
      await backend.signedInAs("admin@vornacle.test"),
      await backend.signedInAs("senior-admin@vornacle.test"),
    ];
    for (const { id: person } of await people(5)) {
      // The ban and the queue entry are there for the appeals, whose rows refer to them. Without a
      // ban, the insert into ban_appeals would select nothing and add no row.
      await rows("insert into user_bans (user_id, reason) values (($1::text)::uuid, 'Spam')", person);
      await rows(`insert into moderation_queue ${decisions.moderation_queue?.row}`, person);
      const { id, status: shown } = await one(`insert into ${table} ${decision.row} returning id, status`, person);
      // Both updates ask for the status that the row had at first. Whoever comes second finds it
      // changed, so that update touches no row and returns an empty list without an error.
      const decided = await Promise.all(
        staff.map((one, at) =>
          one.from(table).update({ status: decision.choices[at] }).eq("id", id).eq("status", shown).select("status"),
        ),
      );
      expect(decided.map(({ error }) => error)).toEqual([null, null]);
      // The changed rows of both answers go into one list, which must hold exactly one.
      const [taken, ...others] = decided.flatMap(({ data }) => data ?? []);
      expect(others).toEqual([]);
      // Tables without `told` compare the status with itself. The condition on $1 is there because
      // such a query wouldn't otherwise mention the person, and Postgres couldn't tell the
      // parameter's type.
      const now = await one(
        `select status, ${decision.told ?? "status"} as told from ${table} where id = ($2::text)::uuid and $1 <> ''`,
        person,
        id,
      );
      // The other tables must show the same choice as the row. For payouts, a notice of type
      // payout_approved is cut to "approved"; notices of both decisions would be joined with a
      // plus sign and match neither.
      expect(now).toEqual({ status: taken?.status, told: taken?.status });
    }
  },
);

// Runs each decision against the deletion of the account it concerns. Either may come first, so
// the decision may succeed, change nothing or report that the person is gone, but the deletion has
// to succeed.
it.each(Object.entries(decisions))("decides on %s while the person ends the account", async (table, decision) => {
  const staff = await backend.signedInAs("admin@vornacle.test");
  for (const { id: person, client } of await people(6)) {
    // The ban is inactive here; the appeal only needs a row to refer to.
    await rows("insert into user_bans (user_id, reason, is_active) values (($1::text)::uuid, 'Spam', false)", person);
    await rows(`insert into moderation_queue ${decisions.moderation_queue?.row}`, person);
    await rows("insert into providers (user_id) values (($1::text)::uuid)", person);
    const { id } = await one(`insert into ${table} ${decision.row} returning id`, person);
    const [decided, ended] = await Promise.all([
      staff.from(table).update({ status: decision.choices[0] }).eq("id", id),
      client.functions.invoke("delete-user-account", { body: {} }),
    ]);
    expect(ended.error).toBeNull();
    // Without an error the fallback text passes the check. With one, only a message containing "no
    // longer exists" does, so a deadlock or a broken reference would fail the test.
    expect(decided.error?.message ?? "no longer exists").toContain("no longer exists"); // nobody admits who is gone
  }
});

it("counts a transfer for one of two who name it", async () => {
  const staff = [
    await backend.signedInAs("admin@vornacle.test"),
    await backend.signedInAs("senior-admin@vornacle.test"),
  ];
  await times(10, async () => {
    // Read before two more people are made, so the number grows by two from round to round and no
    // hash comes back.
    const hash = `race${made}`;
    const claims = await Promise.all(
      (await people(2)).map(({ id }) =>
        one(
          `insert into crypto_payments (user_id, plan, amount, crypto_type, transaction_hash)
           values (($1::text)::uuid, 'Pro', 89, 'USDT_TRC20', $2) returning id`,
          id,
          hash,
        ),
      ),
    );
    // Each staff member confirms another one of the two payments, and only if it is still pending.
    const confirmed = await Promise.all(
      claims.map(({ id }, at) =>
        staff[at]?.from("crypto_payments").update({ status: "confirmed" }).match({ id, status: "pending" }).select(),
      ),
    );
    // Losing must not look like a failure: neither answer may carry an error.
    expect(confirmed.map((answer) => answer?.error)).toEqual([null, null]);
    // Sorting makes the result the same whichever payment won. The other one must be rejected and
    // not left pending.
    const found = await rows("select status from crypto_payments where transaction_hash = $1 order by status", hash);
    expect(found).toEqual([{ status: "confirmed" }, { status: "rejected" }]);
  });
});

it("ends a stream or bans its provider, but not both", async () => {
  const [one, other] = [
    await backend.signedInAs("admin@vornacle.test"),
    await backend.signedInAs("senior-admin@vornacle.test"),
  ];
  let isLate = false;
  await times(6, async () => {
    // Alternates who starts: in the first, third and fifth round the ending is sent first, in the
    // others the ban.
    isLate = !isLate;
    const { owner, id } = await newProvider();
    const [stream] = await rows(
      "insert into live_streams (provider_id, title, status) values (($1::text)::uuid, 'Race', 'live') returning id",
      id,
    );
    // Calling `then` sends the request at once, while the bare query would wait until it is
    // awaited. That is how the ban can get ahead of the ending.
    const ban = () => other.rpc("ban_streamer", { _stream_id: stream?.id }).then((answer) => answer);
    const end = () =>
      one.from("live_streams").update({ status: "ended" }).eq("id", stream?.id).eq("status", "live").select("id");
    const first = isLate ? null : ban();
    const [ended, banned] = await Promise.all([end(), first ?? ban()]);
    // A select without columns still returns one empty object per row, which is enough for
    // counting.
    const bans = await rows("select from user_bans where user_id = ($1::text)::uuid", owner.id);
    // If the ban reports an error, the stream was ended and nobody is banned. If it went through,
    // the update found no live stream and there is one ban.
    expect([ended.data?.length, bans.length]).toEqual(banned.error ? [1, 0] : [0, 1]);
  });
});

it("admits a provider whose identity is approved in the same moment with that approval", async () => {
  for (const { id } of await people(10)) {
    await handInPapers(id);
    // Both orders have to lead to the same result: a provider added after the approval must pick
    // it up, and an approval that comes second must reach the provider already there.
    await Promise.all([
      rows("update kyc_submissions set status = 'approved' where user_id = ($1::text)::uuid", id),
      rows("insert into providers (user_id) values (($1::text)::uuid)", id),
    ]);
    const provider = await one("select kyc_verified from providers where user_id = ($1::text)::uuid", id);
    expect(provider).toEqual({ kyc_verified: true });
  }
});

it("loses no report of a message that staff are just deciding about", async () => {
  const [sender, ...readers] = (await people(6)) as [Person, ...Person[]];
  await times(3, async () => {
    // The sender writes to themselves, so one id fills both columns and no second person is
    // needed.
    const said =
      "insert into direct_messages (sender_id, recipient_id, content) values (($1::text)::uuid, ($1::text)::uuid, 'x') returning id";
    const { id: message_id } = await one(said, sender.id);
    const report = ({ id }: Person) =>
      rows(
        `insert into message_reports (reporter_id, message_id, message_type, reason)
         values (($1::text)::uuid, ($2::text)::uuid, 'dm', 'spam')`,
        id,
        message_id,
      );
    // A first report comes before the race, so that the message is in the queue when staff decide
    // about it.
    await report(sender);
    const decided = backend.db.service(async (sql) => {
      await sql("update moderation_queue set status = 'approved' where content_id = ($1::text)::uuid", [message_id]);
      await wait(20); // others come before the decision is committed
    });
    // The readers report while the decision's transaction is still open, so they may not see its
    // result yet.
    await Promise.all([decided, ...readers.map(report)]);
    const open = await one(
      `select exists (select from content_reports where content_id = ($1::text)::uuid and status = 'pending') as reports,
         exists (select from moderation_queue where content_id = ($1::text)::uuid and status = 'pending') as queue`,
      message_id,
    );
    // Both may be true or both false. A pending report without a pending queue entry would be one
    // that staff no longer get to see.
    expect(open.queue).toBe(open.reports);
  });
});

it("settles violations and roles one after another", async () => {
  const { owner, id } = await newProvider();
  await times(10, async () => {
    const open = await rows(
      "insert into provider_violations (provider_id, violation_type) select ($1::text)::uuid, 'x' from generate_series(1, 4) returning id",
      id,
    );
    // Four violations are settled side by side, and each lowers the same counter. If two started
    // from the same number, one step would be lost and the count would stay above 0.
    const settled = open.map((violation) =>
      rows("update provider_violations set status = 'resolved' where id = ($1::text)::uuid", violation.id),
    );
    const roles = ["moderator", "admin", "provider"].map((role) =>
      rows("insert into user_roles (user_id, role) values (($1::text)::uuid, $2)", owner.id, role),
    );
    await Promise.all([...settled, ...roles]);
    const standing = `select active_violation_count as open, role from providers join profiles using (user_id)
      where providers.id = ($1::text)::uuid`;
    // The profile has to show "admin" in whichever order the three roles arrive.
    expect(await one(standing, id)).toEqual({ open: 0, role: "admin" });
    // Clears the roles, so that the next round can add them again and has to work out the
    // profile's role anew.
    await rows("delete from user_roles where user_id = ($1::text)::uuid", owner.id);
  });
});

it("watches no more prices for one user than it says, however many come at once", async () => {
  for (const { client, id: user_id } of await people(5)) {
    const alerts = Array(90).fill({ user_id, asset: "RACE/USD", target_price: 9, direction: "above" });
    // Each insert is a single statement, so its ninety alerts are taken together or not at all.
    const answers = await Promise.all(Array.from({ length: 5 }, () => client.from("price_alerts").insert(alerts)));
    // Two batches make 180 alerts and a third would make 270. If the batches didn't see each
    // other's rows while being counted, more than two would get through.
    expect(answers.filter(({ error }) => !error)).toHaveLength(2);
  }
});

it("leaves no group without somebody who leads it", async () => {
  const [ana, ben, cem] = (await people(3)) as [Person, Person, Person];
  await times(10, async () => {
    const { id } = await one("insert into chat_groups (name) values ('Race') returning id");
    // Ana and Ben lead the group, Cem is a plain member.
    await rows(
      `insert into chat_group_members (group_id, user_id, role)
       select ($1::text)::uuid, id, case when id = ($3::text)::uuid then 'member' else 'admin' end
       from unnest(($2::text)::uuid[]) id`,
      id,
      `{${[ana.id, ben.id, cem.id]}}`,
      cem.id,
    );
    const leave = ({ client, id: user_id }: Person) =>
      client.from("chat_group_members").delete().eq("group_id", id).eq("user_id", user_id).throwOnError();
    // Each of the two could still see the other as an admin and leave without naming a successor.
    // Whoever is handled second has to notice that nobody else leads.
    await Promise.all([leave(ana), leave(ben)]);
    const left = await rows("select user_id, role from chat_group_members where group_id = ($1::text)::uuid", id);
    expect(left).toEqual([{ user_id: cem.id, role: "admin" }]);
  });
});

it("keeps one picture, one Google account and one of several opened links", async () => {
  const [{ client, id }] = (await people(1)) as [Person];
  const upload = () =>
    client.storage
      .from("avatars")
      .upload(`avatars/${id}.png`, new Blob(["picture"], { type: "image/png" }), { upsert: true });
  // With upsert, a file that is already there is replaced, so all three uploads to the same path
  // must succeed.
  expect((await Promise.all([upload(), upload(), upload()])).map(({ error }) => error)).toEqual([null, null, null]);

  const part = (value: unknown) => Buffer.from(JSON.stringify(value)).toString("base64url");
  // The token carries the SHA-256 of the nonce, while the request below sends the plain word; the
  // backend has to hash it to compare them.
  const nonce = createHash("sha256").update("nonce").digest("hex");
  // Token times count in seconds, not milliseconds; this one is valid for a minute.
  const exp = Math.floor(Date.now() / 1000) + 60;
  const account = { sub: "g1", email: "google@vornacle.test", email_verified: true };
  const body = `${part({ alg: "RS256", kid: "one" })}.${part({ iss: "https://accounts.google.com", aud: "our-site", exp, nonce, ...account })}`;
  // The signature covers the encoded header and payload, including the dot between them, and is
  // added as the third part.
  const id_token = `${body}.${sign("RSA-SHA256", Buffer.from(body), google.privateKey).toString("base64url")}`;
  const post = (path: string, order: object) =>
    fetch(`${backend.url}/${path}`, { method: "POST", body: JSON.stringify(order) });
  const arrive = () => post("auth/v1/token?grant_type=id_token", { provider: "google", id_token, nonce: "nonce" });
  // Both requests are the first arrival of the same Google account, so both may try to create the
  // user. The slower one has to find the account that the other made instead of failing.
  expect((await Promise.all([arrive(), arrive()])).map(({ status }) => status)).toEqual([200, 200]);

  const ask = () => post("functions/v1/send-password-reset", { email: account.email });
  await Promise.all([ask(), ask(), ask()]);
  const links = await rows("select link from auth.outbox where recipient = $1", account.email);
  const open = ({ link }: { link?: string }) =>
    post("auth/v1/verify", { type: "recovery", token_hash: new URL(link ?? "").searchParams.get("token_hash") });
  const opened = await Promise.all(links.map(open));
  // Three requests left three links, which are opened together. One works, and the other two are
  // refused, although each has a token of its own. The statuses are sorted because any of the
  // three may win.
  expect(opened.map(({ status }) => status).sort()).toEqual([200, 403, 403]);
});

it("takes a transfer once, brings each payer one plan and counts it for the referrer", async () => {
  const payers = await people(6);
  const [referrer] = (await people(1)) as [Person];
  await rows(
    "insert into referrals (referrer_id, referred_id) select ($1::text)::uuid, id from unnest(($2::text)::uuid[]) id",
    referrer.id,
    `{${payers.map(({ id }) => id)}}`,
  );
  // Makes twelve payments, two for each payer. Positions 0 and 1 get the same number in their
  // hash, written once with "ab" and once with "0xAB", and so do 2 and 3, up to six hashes in all.
  // Payers 0 and 1 meet again at positions 6 and 7.
  const payments = await Promise.all(
    [...payers, ...payers].map(async ({ client, id: user_id }, at) => {
      const row = { user_id, plan: "Pro", amount: 89, crypto_type: "USDT_TRC20" };
      const { data } = await client.from("crypto_payments").insert(row).select("id").single().throwOnError();
      // Two payers name the same hash, each of them in two payments.
      const tx_hash = `${at % 2 ? "0xAB" : "ab"}${String(Math.floor(at / 2)).padStart(62, "0")}`;
      const body = { payment_id: data.id, coin: "USDT_TRC20", tx_hash };
      // Returns a function rather than a running request, so no check starts before all payments
      // are stored.
      return () => client.functions.invoke("verify-crypto-payment", { body });
    }),
  );
  // Every payment is checked twice, which makes 24 calls for six transfers.
  const answers = await Promise.all([...payments, ...payments].map((verify) => verify()));
  // A payment whose transfer is already taken has to be answered without an error, too.
  expect(answers.map(({ error }) => error)).toEqual(answers.map(() => null));
  const paid = await one(
    `select count(*)::int as payments, count(distinct transaction_hash)::int as transfers,
       count(distinct user_id)::int as payers, count(paid_until)::int as opened
     from crypto_payments where status = 'confirmed' and user_id = any (($1::text)::uuid[])`,
    `{${payers.map(({ id }) => id)}}`,
  );
  // Somebody who pays twice on one day gets the second payment back, so each payer has one that opened a plan.
  expect(paid).toEqual({ payments: 6, transfers: 6, payers: paid?.opened, opened: expect.any(Number) });
  // Each opened plan earns the referrer 8.9, a tenth of 89. A pair of payers shares two hashes,
  // which may both go to one of them, so between three and six plans are opened and the sum lies
  // between 26.7 and 53.4.
  const reward = "select sum(reward_amount)::float as earned from referrals where referrer_id = ($1::text)::uuid";
  expect((await one(reward, referrer.id))?.earned).toBeCloseTo(8.9 * paid?.opened);
});

it("looks after no rejected payment whose double is confirmed in the same moment", async () => {
  const staff = await backend.signedInAs("admin@vornacle.test");
  for (const { id: user_id } of await people(8)) {
    const row = { user_id, plan: "Pro", amount: 89, crypto_type: "USDT_TRC20" };
    const payments = backend.service.from("crypto_payments");
    const { data } = await payments.insert([row, row]).select("id").throwOnError();
    // The two payments are alike; the first is rejected while the second is confirmed.
    await Promise.all(
      ["rejected", "confirmed"].map((status, at) =>
        staff.from("crypto_payments").update({ status }).eq("id", data[at]?.id).throwOnError(),
      ),
    );
    // An entry marked as recovered is fine, and so is none at all. One that is still waiting would
    // go after a person who has already paid.
    const waiting = "select id from payment_recovery where user_id = ($1::text)::uuid and status <> 'recovered'";
    expect(await rows(waiting, user_id)).toEqual([]);
  }
});

it("takes a tip from its provider once, though two give it back, and one of them another", async () => {
  const staff = [
    await backend.signedInAs("admin@vornacle.test"),
    await backend.signedInAs("senior-admin@vornacle.test"),
  ];
  const { id: provider } = await newProvider();
  const [payer] = (await people(1)) as [Person];
  const [stream] = await rows(
    "insert into live_streams (provider_id, title) values (($1::text)::uuid, 'Race') returning id",
    provider,
  );
  const plan = `stream_tip_${stream?.id}`;
  await times(5, async () => {
    await rows(
      `insert into crypto_payments (user_id, plan, amount, crypto_type)
       select ($1::text)::uuid, $2, 5, 'BTC' from generate_series(1, 2)`,
      payer.id,
      plan,
    );
    // Confirming the tips writes the entries that are read next. All tips on this stream share the
    // plan's name, so the pending status picks out those of this round.
    await rows("update crypto_payments set status = 'confirmed' where plan = $1 and status = 'pending'", plan);
    // Refunded entries of earlier rounds have the same purpose and are left out by their status.
    const entries = await rows(
      "select id from payment_transactions where purpose = $1 and status = 'completed' order by id",
      plan,
    );
    const refund = (one: SupabaseClient | undefined, entry: Row | undefined) =>
      one?.rpc("decide_transaction", { _id: entry?.id, _status: "refunded" }).throwOnError();
    // Two staff members refund the first entry, and one of them also the second. No call may fail,
    // so refunding a second time has to pass without effect.
    await Promise.all([refund(staff[0], entries[0]), refund(staff[1], entries[0]), refund(staff[1], entries[1])]);
    // A tip taken off twice would leave less than zero, and a lost refund would leave more.
    expect(await one("select gross_revenue::int as left from providers where id = ($1::text)::uuid", provider)).toEqual(
      {
        left: 0,
      },
    );
  });
});

it("leaves the highest of several plans that are confirmed at once", async () => {
  for (const { id } of await people(6)) {
    // All three payments have the same amount, so only the plan's name can tell which is the
    // highest.
    await rows(
      `insert into crypto_payments (user_id, plan, amount, crypto_type)
       select ($1::text)::uuid, plan, 199, 'USDT_TRC20' from unnest('{Trader, Elite, Pro}'::text[]) plan`,
      id,
    );
    const payments = await rows("select id from crypto_payments where user_id = ($1::text)::uuid order by id", id);
    await Promise.all(
      payments.map((payment) =>
        rows("update crypto_payments set status = 'confirmed' where id = ($1::text)::uuid", payment.id),
      ),
    );
    // Elite has to win even if another plan is confirmed last.
    expect(await one("select subscription_tier as tier from profiles where user_id = ($1::text)::uuid", id)).toEqual({
      tier: "elite",
    });
  }
});

it("confirms a payment while whoever earns by it ends their account", async () => {
  for (const { id, client } of await people(6)) {
    const [payer] = (await people(1)) as [Person];
    await rows(
      "insert into referrals (referrer_id, referred_id) values (($1::text)::uuid, ($2::text)::uuid)",
      id,
      payer.id,
    );
    const row = { user_id: payer.id, plan: "Pro", amount: 89, crypto_type: "USDT_TRC20" };
    await payer.client.from("crypto_payments").insert(row).throwOnError();
    // The confirmation rewards the referrer, whose account is being deleted meanwhile. A failing
    // update rejects by itself, while the function's failure has to be read from its answer.
    const [ended] = await Promise.all([
      client.functions.invoke("delete-user-account", { body: {} }),
      rows("update crypto_payments set status = 'confirmed' where user_id = ($1::text)::uuid", payer.id),
    ]);
    expect(ended.error).toBeNull();
  }
});

it("pays once with a transfer that its payer takes to a new payment while staff confirm the old one", async () => {
  const staff = await backend.signedInAs("admin@vornacle.test");
  for (const [at, { client, id: user_id }] of (await people(8)).entries()) {
    const tx_hash = `beef${String(at).padStart(60, "0")}`;
    const begin = async () => {
      const row = { user_id, plan: "Pro", amount: 89, crypto_type: "USDT_TRC20" };
      return (await client.from("crypto_payments").insert(row).select("id").single().throwOnError()).data.id;
    };
    const verify = (payment_id: string) =>
      client.functions.invoke("verify-crypto-payment", { body: { payment_id, coin: "USDT_TRC20", tx_hash } });
    const old = await begin();
    await verify(old); // a hash with "beef" lacks confirmations at the first look
    // The new payment is made first, since `begin` is awaited while the list is built. Its check
    // and the confirmation of the old payment then start together.
    const [verified] = await Promise.all([
      verify(await begin()),
      staff
        .from("crypto_payments")
        .update({ status: "confirmed" })
        .eq("id", old)
        .eq("status", "pending")
        .throwOnError(),
    ]);
    expect(verified.error).toBeNull();
    const paid = "select from crypto_payments where user_id = ($1::text)::uuid and status = 'confirmed'";
    // Either payment may be the confirmed one, but the transfer must not count for both.
    expect(await rows(paid, user_id)).toHaveLength(1);
  }
});

it("keeps one of two administrators who take each other's rights away", async () => {
  const admin = await backend.signedInAs("admin@vornacle.test");
  const senior = await backend.signedInAs("senior-admin@vornacle.test");
  const { admin: adminId, seniorAdmin: seniorId } = sampleIds.users;
  await times(8, async () => {
    // Each takes the rights of the other. The one who comes second is no longer an administrator
    // by then, so an error or an unchanged row is expected and isn't thrown.
    await Promise.all([
      admin.from("staff_members").update({ is_active: false }).eq("user_id", seniorId),
      senior.from("user_roles").delete().eq("user_id", adminId).eq("role", "admin"),
    ]);
    const left = await one(
      "select is_admin(($1::text)::uuid) as admin, is_admin(($2::text)::uuid) as senior",
      adminId,
      seniorId,
    );
    // None left would mean that both went through, and two that neither did.
    expect([left.admin, left.senior].filter(Boolean)).toHaveLength(1);
    // Both get their rights back for the next round. The role may still be there, depending on who
    // won, so a conflict while adding it is ignored.
    await rows("update staff_members set is_active = true where user_id = ($1::text)::uuid", seniorId);
    await rows("insert into user_roles values (($1::text)::uuid, 'admin') on conflict do nothing", adminId);
  });
});

it("lets two change the same rows, which lie in another order for each", async () => {
  const [author] = (await people(1)) as [Person];
  const kinds = ["feed_post", "topic", "feed_post"];
  const [first, second] = (await rows(
    `insert into moderation_queue (user_id, content_id, content_type)
     select ($1::text)::uuid, gen_random_uuid(), kind from unnest(($2::text)::text[]) kind returning id`,
    author.id,
    `{${kinds}}`,
  )) as [Row, Row];
  // The transaction stays open for `time` milliseconds after the update, and as long as that the
  // row is locked for others.
  const changeFor = ({ id }: Row, time: number) =>
    backend.db.service(async (sql) => {
      await sql("update moderation_queue set reason = 'Spam' where id = ($1::text)::uuid", [id]);
      await wait(time);
    });
  const staff = await backend.signedInAs("admin@vornacle.test");
  // Being async, it sends the query when it is called; the query alone would wait for the await
  // further down.
  const decide = async (status: string, chosen: object) =>
    staff
      .from("moderation_queue")
      .update({ status })
      .match({ user_id: author.id, ...chosen })
      .select("id");
  // Rows that were changed come last when the table is read, so after this the first one is found last.
  const changed = changeFor(first, 200);
  const held = changeFor(second, 800);
  await wait(50);
  // Starts after 50 ms and reads the first row where it lay originally. It waits for that row
  // until about 200 ms and for the second until about 800 ms.
  const all = decide("rejected", {});
  await changed;
  await wait(100);
  // Wants the first and the third row but now finds the third one earlier. If it locked them as
  // found, it would hold the third and wait for the first, while `all` holds the first and goes on
  // to the third: a circle.
  const posts = decide("approved", { content_type: "feed_post" });
  await held;
  // Both finish: one changes all three rows, the other the two feed posts, whatever status they
  // have by then.
  expect([(await all).data?.length, (await posts).data?.length]).toEqual([3, 2]);
});

it("leaves no session to whoever signs in while they are banned", async () => {
  const password = "Right-horse-1";
  const [{ id }] = (await people(1)) as [Person];
  const setPassword = "update auth.users set encrypted_password = $2 where id = ($1::text)::uuid returning email";
  const { email } = await one(setPassword, id, await hashPassword(password));
  // Keeps the ban uncommitted for a while, so a plain read during the sign-in wouldn't find it.
  const banned = backend.db.service(async (sql) => {
    await sql("insert into user_bans (user_id, reason) values (($1::text)::uuid, 'Spam')", [id]);
    await wait(400); // somebody signs in before the ban is committed
  });
  const signedIn = await backend.anon.auth.signInWithPassword({ email, password });
  // The password is right, so only the ban can be the reason for this refusal.
  expect(signedIn.error?.message).toBe("Your account is suspended");
  await banned;
  // Looks after the ban is committed, so that a session opened in the meantime would show up as
  // well.
  expect(await rows("select from auth.sessions where user_id = ($1::text)::uuid", id)).toEqual([]);
});

// Reads the restarts of the server's engine over all the tests above. The embedded database has no
// such counter, so there the check passes with 0.
it("has had nobody wait in a circle", () => {
  const { engine } = backend.db;
  expect(engine instanceof PostgresServer ? engine.restarts : 0).toBe(0);
});
