/*
 * Runs statements against a test database as different people and checks who gets recorded as
 * having decided something, when, and who is refused a decision. The setup gives the four people
 * different rights and the provider, stream and ban that later inserts draw on. A table of
 * decisions supplies one insertable row and its outcomes per table, and both the signature tests
 * and the tests about one's own matters loop over it. The tests share one database and its rows,
 * so some clear a table before they start.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import type { Caller, Database, Row } from "../server/database";
import { openSchema, type Person, refusal, signUp } from "./test-database";

let db: Database;
/** The clerk may edit everything, but has no full access. */
let people: Record<"boss" | "clerk" | "colleague" | "ana", Person>;

/**
 * Without a caller the statement goes through `db.service`, which the tests use to prepare rows
 * and read results back. With one it goes through `db.as`, so the outcome depends on who asks.
 */
const rows = (who: Caller | null, statement: string, ...values: string[]): Promise<Row[]> =>
  who ? db.as(who, (sql) => sql(statement, values)) : db.service((sql) => sql(statement, values));

beforeAll(async () => {
  db = await openSchema();
  people = await signUp(db, "boss", "clerk", "colleague", "ana");
  const { boss, clerk, colleague, ana } = people;
  // The boss gets full access from this role alone, while the clerk works through staff
  // permissions below. The colleague and ana get neither.
  await rows(null, "insert into user_roles values ($1::uuid, 'admin')", boss.id);
  // The permissions refer to the id of the staff row, not to the user's id, so it has to be
  // returned here.
  const [staff] = await rows(null, "insert into staff_members (user_id) values ($1::uuid) returning id", clerk.id);
  // The names are separated by spaces because the query below splits them there and inserts one
  // permission row per name, with its three flags true.
  const modules =
    "applications kyc content moderation appeals payments transactions payouts live_chat reports users roles";
  await rows(
    null,
    `insert into staff_permissions select $1::uuid, module, true, true, true
     from unnest(string_to_array('${modules}', ' ')) module`,
    staff?.id,
  );
  // Rows in the tests are built by selecting from these: reports need a provider, tips a live
  // stream, ban appeals a ban. Without them an `insert ... select` would insert nothing and return
  // no id.
  for (const { id } of [boss, clerk, colleague, ana]) {
    await rows(
      null,
      `with provider as (insert into providers (user_id) values ($1::uuid) returning id)
       insert into live_streams (provider_id, title) select id, 'Live' from provider`,
      id,
    );
    // The ban is inactive, yet still gives `ban_appeals` a `ban_id` to point to.
    await rows(null, "insert into user_bans (user_id, reason, is_active) values ($1::uuid, 'Old', false)", id);
  }
});
afterAll(() => db.close());

/**
 * This is spliced into other statements and expects the user's id as `$1`. Where `$1` is already
 * taken, the placeholder has to be replaced first.
 */
const provider = "(select id from providers where user_id = $1::uuid)";

interface Decision {
  /** The waiting row of the person `$1`. */
  row: string;
  /** What is decided, and the columns that tell who and when. */
  states: Record<string, { who?: string; moment: string }>;
  /** Whether the decision concerns nobody in particular. */
  isNobodys?: boolean;
}

const reviewed = { who: "reviewed_by", moment: "reviewed_at" };

/**
 * The key is the table's name and `row` follows it directly in an insert, with the person's id as
 * the one parameter. Rows about nobody still mention `$1`, as in `where $1 <> ''`, because
 * Postgres rejects a value the statement has no place for. The order of states matters: they are
 * applied in turn to the same row, so a payout is approved and then completed, and the first one
 * also serves the tests about own matters.
 */
const decisions: Record<string, Decision> = {
  provider_applications: {
    row: "(user_id, applicant_name, email, experience, strategy) values ($1::uuid, 'Ana', 'a@a.test', 'Years', 'Trend')",
    states: { more_info: reviewed, rejected: reviewed, approved: reviewed },
  },
  kyc_submissions: {
    row: `(user_id, full_name, id_document_type, id_document_url, proof_of_address_type, proof_of_address_url)
      values ($1::uuid, 'Ana', 'passport', 'a', 'bill', 'b')`,
    states: { rejected: reviewed, approved: reviewed },
  },
  moderation_queue: {
    row: "(user_id, content_id, content_type) values ($1::uuid, gen_random_uuid(), 'feed_post')",
    states: { approved: reviewed, rejected: reviewed },
  },
  content_appeals: { row: "(user_id, reason) values ($1::uuid, 'A joke')", states: { approved: reviewed } },
  ban_appeals: {
    row: "(user_id, reason, ban_id) select user_id, 'Not me', id from user_bans where user_id = $1::uuid limit 1",
    states: { approved: reviewed },
  },
  provider_reports: { row: `(provider_id, reason) values (${provider}, 'Spam')`, states: { dismissed: reviewed } },
  provider_violations: {
    row: `(provider_id, violation_type) values (${provider}, 'late')`,
    states: { resolved: { moment: "resolved_at" } },
  },
  crypto_payments: {
    row: "(user_id, plan, amount, crypto_type) values ($1::uuid, 'Pro', 89, 'USDT_TRC20')",
    states: { confirmed: { moment: "confirmed_at" } },
  },
  provider_subscription_payments: {
    row: `(provider_id, plan, amount, crypto_type) values (${provider}, 'monthly', 29, 'BTC')`,
    states: { payment_confirmed: { moment: "confirmed_at" } },
  },
  payout_requests: {
    row: "(user_id, amount, crypto_type, wallet_address) values ($1::uuid, 0, 'BTC', 'wallet')",
    states: { approved: { moment: "processed_at" }, completed: { moment: "processed_at" } },
  },
  refund_requests: {
    row: "(user_id, subscription_tier, reason) values ($1::uuid, 'pro', 'Not for me')",
    states: { approved: reviewed, paid: { moment: "paid_at" } },
  },
  fraud_alerts: {
    row: "(alert_type, risk_score) select 'race', 50 where $1 <> ''",
    states: { resolved: { moment: "resolved_at" } },
    isNobodys: true,
  },
  system_alerts: {
    row: "(title) values ('Slow' || $1)",
    states: { resolved: { who: "resolved_by", moment: "resolved_at" } },
    isNobodys: true,
  },
  support_transfer_requests: {
    row: "(user_id) values ($1::uuid)",
    states: { claimed: { who: "claimed_by", moment: "claimed_at" }, resolved: { moment: "resolved_at" } },
    isNobodys: true,
  },
};

/**
 * Inserts the row as the service, so that the rights of the person it concerns play no part, and
 * returns its id for the decision that follows.
 */
const waiting = async (table: string, person: Person): Promise<string> =>
  (await rows(null, `insert into ${table} ${decisions[table]?.row} returning id`, person.id))[0]?.id;

it.each(Object.entries(decisions))("%s tell who decided and when, whatever was sent", async (table, { states }) => {
  const id = await waiting(table, people.ana);
  // All states of a table go to the one row inserted above, so a later state also has to replace
  // the signature of an earlier one.
  for (const [state, { who, moment }] of Object.entries(states)) {
    // Sends a false date and, where the state records a person, the boss's id. A rejected
    // `kyc_submissions` row gets both `reviewed_at` and `reviewed_by`, a paid refund only
    // `paid_at`.
    const forged = [`${moment} = '2020-01-01'`, ...(who ? [`${who} = '${people.boss.id}'`] : [])].join(", ");
    // In Postgres `now()` stays the same throughout a transaction, so the comparison holds only if
    // the moment was set by this very update. States without a person report null as `who`.
    const told = `${who ?? "null"} as who, ${moment} = now() as is_now`;
    const decide = (sent: string) =>
      rows(people.clerk, `update ${table} set ${sent} where id = $1::uuid returning ${told}`, id);
    expect(await decide(`status = '${state}', ${forged}`)).toEqual([
      { who: who ? people.clerk.id : null, is_now: true },
    ]);
  }
});

// Three updates in a row: the boss dismisses, the clerk edits the reason while claiming the
// signature, and the clerk dismisses again.
it("a decision stays its author's, until somebody decides anew", async () => {
  const { boss, clerk, colleague, ana } = people;
  const id = await waiting("provider_reports", ana);
  const change = (who: Person, sent: string) =>
    rows(who, `update provider_reports set ${sent} where id = $1::uuid returning reviewed_by, reviewed_at`, id);
  const [decided] = await change(boss, "status = 'dismissed'");
  expect(decided?.reviewed_by).toBe(boss.id);
  // No status is sent, so the claimed `reviewed_by` is dropped and both person and date remain the
  // boss's.
  expect(await change(clerk, `reason = 'Spam', reviewed_by = '${clerk.id}'`)).toEqual([decided]);
  // The status already is 'dismissed', but sending it again counts as deciding anew. The signature
  // moves to the clerk, not to the colleague who was named.
  expect(await change(clerk, `status = 'dismissed', reviewed_by = '${colleague.id}'`)).toMatchObject([
    { reviewed_by: clerk.id },
  ]);
});

it("a procedure of staff decides as whoever calls it", async () => {
  const { boss, clerk, ana } = people;
  // `security definer` runs the body with the rights of the function's owner, and the body names
  // the boss as reviewer. Neither may end up as the signature: what counts is the caller. The
  // grant lets signed-in people call it.
  await db.run(`
    create function dismiss(report uuid) returns void language sql security definer as $$
      update provider_reports set status = 'dismissed', reviewed_by = '${boss.id}' where id = report $$;
    grant execute on function dismiss to authenticated`);
  // The function returns nothing, so the signature is read back separately as the service.
  const dismiss = async (about: Person) => {
    const id = await waiting("provider_reports", about);
    await rows(clerk, "select dismiss($1::uuid)", id);
    return rows(null, "select reviewed_by from provider_reports where id = $1::uuid", id);
  };
  await expect(dismiss(clerk)).rejects.toThrow("your own matter");
  expect(await dismiss(ana)).toEqual([{ reviewed_by: clerk.id }]);
});

it("an applicant can't sign what was decided about them", async () => {
  const { boss, ana } = people;
  // Removes the applications that earlier tests left in the shared database.
  await rows(null, "delete from provider_applications");
  const id = await waiting("provider_applications", ana);
  const change = (who: Person, sent: string) =>
    rows(who, `update provider_applications set ${sent} where id = $1::uuid returning reviewed_by, reviewed_at`, id);
  const decided = await change(boss, "status = 'approved'");
  // Ana may still edit her application, but the signature and date she sends are ignored.
  // Comparing the whole list also proves that her update reached the row, as an empty result would
  // fail.
  expect(await change(ana, `experience = 'More', reviewed_by = '${ana.id}', reviewed_at = null`)).toEqual(decided);
});

it("who reviewed what was flagged, and when, outlives later approvals, by an appeal or with others", async () => {
  const { boss, clerk, ana } = people;
  const id = await waiting("moderation_queue", ana);
  const change = (who: Person, sent: string) =>
    rows(who, `update moderation_queue set ${sent} where id = $1::uuid returning status, reviewed_by, reviewed_at`, id);
  // Approving an item without naming a reviewer leaves both columns null. In the test over all
  // tables the approval does send them, and is then signed by the caller.
  expect(await change(boss, "status = 'approved'")).toEqual([
    { status: "approved", reviewed_by: null, reviewed_at: null },
  ]);
  // A rejection is signed, and by the boss who makes it, although the clerk's id is sent. This
  // review is the reference for the rest of the test.
  const [review] = await change(boss, `status = 'rejected', reviewed_by = '${clerk.id}'`);
  expect(review?.reviewed_by).toBe(boss.id);
  expect(await change(clerk, `admin_notes = 'Spam', reviewed_by = '${clerk.id}'`)).toEqual([review]);

  const appeal =
    "insert into content_appeals (user_id, moderation_item_id, reason) values ($1::uuid, $2::uuid, 'A joke')";
  // `sent` is appended straight after the status, so it has to be empty or begin with a comma.
  const approve = (sent: string) =>
    rows(clerk, `update content_appeals set status = 'approved'${sent} where moderation_item_id = $1::uuid`, id);
  await rows(ana, appeal, ana.id, id);
  await approve("");
  // Approving the appeal alone changes nothing on the item: it is still rejected, with the boss's
  // review.
  expect(await change(clerk, "admin_notes = 'Spam'")).toEqual([review]);
  await rows(ana, appeal, ana.id, id);
  await approve(", restores_content = true");
  // With `restores_content` the item becomes approved, yet `reviewed_by` and `reviewed_at` still
  // tell of the rejection by the boss, not of the clerk who granted the appeal.
  expect(await change(clerk, "admin_notes = 'A joke'")).toEqual([{ ...review, status: "approved" }]);
});

it("a lost notice is seen to by whoever says so", async () => {
  const [lost] = await rows(null, "insert into signal_dispatch_failures (destination) values ('mail') returning *");
  expect(lost?.replayed_at).toBeNull();
  const { boss } = people;
  // There is no `where`, so this marks all rows of the table, and the expected single result
  // relies on the row inserted above being the only one.
  const see = `update signal_dispatch_failures set replayed_at = '2020-01-01', replayed_by = $1::uuid
    returning replayed_by, replayed_at = now() as is_now`;
  expect(await rows(boss, see, people.clerk.id)).toEqual([{ replayed_by: boss.id, is_now: true }]);
});

it("bans are signed by whoever sets them", async () => {
  // Naming somebody else and naming nobody must both end with the clerk as `banned_by`. The old
  // `created_at` is replaced as well.
  for (const named of [`'${people.boss.id}'`, "null"]) {
    const [ban] = await rows(
      people.clerk,
      `insert into user_bans (user_id, reason, is_active, banned_by, created_at)
       values ($1::uuid, 'Spam', false, ${named}, '2020-01-01') returning banned_by, created_at = now() as is_now`,
      people.ana.id,
    );
    expect(ban).toEqual({ banned_by: people.clerk.id, is_now: true });
  }
});

// Members send the columns of a decision along with their own row. The insert succeeds, but those
// columns have to come out empty.
it("what members hand in is decided by nobody yet", async () => {
  await rows(null, "delete from provider_applications");
  for (const [table, columns, values] of [
    ["crypto_payments", "plan, amount, crypto_type, confirmed_at", "'Pro', 89, 'USDT_TRC20', now()"],
    ["content_appeals", "reason, reviewed_by, reviewed_at", "'A joke', $1::uuid, now()"],
    [
      "provider_applications",
      "applicant_name, email, experience, strategy, reviewed_by, reviewed_at",
      "'Ana', 'a@a.test', 'Years', 'Trend', $1::uuid, now()",
    ],
  ]) {
    // The tables differ in their columns, so the row is returned as JSON. A column that a table
    // lacks reads as undefined and is filtered out below just like null; the table's name labels a
    // failure.
    const [row] = await rows(
      people.ana,
      `insert into ${table} (user_id, ${columns}) values ($1::uuid, ${values}) returning to_jsonb(${table}) as row`,
      people.ana.id,
    );
    expect([row?.row.reviewed_by, row?.row.reviewed_at, row?.row.confirmed_at].filter(Boolean), table).toEqual([]);
  }
});

describe("nobody decides about themselves but who has full access:", () => {
  const own = Object.entries(decisions).filter(([, { isNobodys }]) => !isNobodys);
  // Further ways in which a row can concern somebody: as the payer of a transaction, as the one
  // who reported a provider, or as the receiver of a tip. The tip has no `user_id` and leads to
  // its provider only through the stream's id within `plan`, as in 'stream_tip_' followed by that
  // id.
  const further: [string, string, string][] = [
    ["payment_transactions", "(transaction_id, user_id, amount) values ('VN', $1::uuid, 39)", "success"],
    ["provider_reports", "(reporter_id, reason) values ($1::uuid, 'Spam')", "resolved"],
    [
      "crypto_payments",
      `(plan, amount, crypto_type) select 'stream_tip_' || id, 5, 'BTC' from live_streams where provider_id = ${provider}`,
      "confirmed",
    ],
  ];
  // One state is enough here, so the first key of `states` is taken: 'more_info' for
  // `provider_applications`, for example.
  it.each([
    ...own.map(([table, { row, states }]) => [table, row, Object.keys(states)[0] as string] as const),
    ...further,
  ])("%s %s", async (table, row, state) => {
    const { boss, clerk, ana } = people;
    // Turns both outcomes into a value, the number of changed rows or the error's message, so that
    // a refusal can stand in the same list as the successes.
    const decide = async (by: Person, about: Person) => {
      const [waits] = await rows(null, `insert into ${table} ${row} returning id`, about.id);
      const changed = rows(by, `update ${table} set status = '${state}' where id = $1::uuid returning id`, waits?.id);
      return changed.then(
        ({ length }) => length,
        ({ message }) => message,
      );
    };
    await rows(null, `delete from ${table}`);
    // The clerk is refused on their own row, may decide about ana, and the boss may decide even
    // about themselves.
    expect([await decide(clerk, clerk), await decide(clerk, ana), await decide(boss, boss)]).toEqual([
      "This is your own matter. A colleague has to decide it.",
      1,
      1,
    ]);
  });

  it("reports of messages", async () => {
    const { boss, clerk, ana } = people;
    // The flagged item is ana's in both cases; only the reporter changes. The report is tied to it
    // by content type and id, so whoever reported the content counts as involved too.
    const decide = async (reporter: Person) => {
      const id = await waiting("moderation_queue", ana);
      await rows(
        null,
        `insert into content_reports (reporter_id, content_type, content_id)
         select $1::uuid, content_type, content_id from moderation_queue where id = $2::uuid`,
        reporter.id,
        id,
      );
      return rows(clerk, "update moderation_queue set status = 'rejected' where id = $1::uuid returning status", id);
    };
    await expect(decide(clerk)).rejects.toThrow("your own matter");
    expect(await decide(boss)).toHaveLength(1);
  });

  // If the clerk could point their own row at somebody else, or at nobody, the rule about own
  // matters would no longer catch it. Each update therefore tries to change the column that tells
  // whom the row is about.
  it.each([
    ["moderation_queue", "content_id = gen_random_uuid()"],
    ["content_appeals", "moderation_item_id = (select id from moderation_queue limit 1)"],
    ["provider_reports", "provider_id = null"],
    ["provider_violations", `provider_id = ${provider.replace("$1", "$2")}`],
  ])("%s stay about whom they are", async (table, moved) => {
    const { clerk, ana } = people;
    const id = await waiting(table, clerk);
    await waiting("moderation_queue", ana);
    // `$1` is the row's id here, so the provider is looked up by `$2`. The other updates don't use
    // `$2`, and the `is not null` check gives it a place in all of them.
    const move = `update ${table} set ${moved} where id = $1::uuid and $2::uuid is not null`;
    await expect(rows(clerk, move, id, ana.id)).rejects.toMatchObject(refusal);
  });

  it("an appeal of somebody else about one's own post", async () => {
    const { clerk, ana } = people;
    const appeal =
      "insert into content_appeals (user_id, moderation_item_id, reason) values ($1::uuid, $2::uuid, 'A joke')";
    // The appeal is ana's but the item is the clerk's, so the owner of the post has to be checked
    // besides the author of the appeal.
    await rows(null, appeal, ana.id, await waiting("moderation_queue", clerk));
    await expect(
      rows(clerk, "update content_appeals set status = 'approved' where status = 'pending'"),
    ).rejects.toThrow("your own matter");
  });

  it("reviews of the service", async () => {
    const { clerk, ana } = people;
    // The author hands in the review under their own name and the clerk then publishes it, so only
    // the relation between the two differs.
    const publish = async (author: Person) => {
      const review =
        "insert into testimonials (user_id, display_name, content, rating) values ($1::uuid, 'Ana', 'Good', 5)";
      await rows(author, review, author.id);
      return rows(clerk, "update testimonials set is_approved = true where user_id = $1::uuid returning 1", author.id);
    };
    await expect(publish(clerk)).rejects.toThrow("your own matter");
    expect(await publish(ana)).toHaveLength(1);
  });

  it("memberships and the standing of providers", async () => {
    const { boss, clerk, ana } = people;
    const rich = "update profiles set subscription_tier = 'elite' where user_id = $1::uuid returning 1";
    const proven = "update providers set provider_tier = 'proven' where user_id = $1::uuid returning 1";
    // Flipping the value makes sure that the update is a real change, whatever the row held
    // before.
    const known = "update providers set kyc_verified = not kyc_verified where user_id = $1::uuid";
    const longer = `update profiles set subscription_expiry = now() + interval '1 year' where user_id = $1::uuid
      returning subscription_expiry > now() as runs`;
    // Picks a provider who is neither the subscriber nor the caller, so that a refusal can only
    // come from the clerk subscribing themselves, not from the provider being their own.
    const subscribe = `insert into provider_subscriptions (user_id, provider_id)
      select $1::uuid, id from providers where user_id <> $1::uuid and user_id <> auth.uid() limit 1 returning 1`;
    await expect(rows(clerk, rich, clerk.id)).rejects.toMatchObject(refusal);
    await expect(rows(clerk, proven, clerk.id)).rejects.toMatchObject(refusal);
    await expect(rows(clerk, subscribe, clerk.id)).rejects.toThrow("your own matter");
    // Unlike the changes above, this one raises no error: the row comes back, but its expiry
    // doesn't lie in the future.
    expect(await rows(clerk, longer, clerk.id)).toEqual([{ runs: false }]);
    // The service prepares a subscription for the clerk. The condition on the caller is cut out,
    // since comparing with a null `auth.uid()` is not true for any row and would select no
    // provider.
    await rows(null, subscribe.replace("and user_id <> auth.uid()", ""), clerk.id);
    const setOwn = (status: string) =>
      rows(
        clerk,
        `update provider_subscriptions set status = '${status}' where user_id = $1::uuid returning 1`,
        clerk.id,
      );
    // Ending one's own subscription is allowed; only bringing it back to 'active' is a decision in
    // one's own favour.
    expect(await setOwn("cancelled")).toHaveLength(1);
    await expect(setOwn("active")).rejects.toThrow("your own matter");
    // The same statements succeed when the clerk acts for ana and when the boss acts for
    // themselves.
    for (const [who, whose] of [
      [clerk, ana],
      [boss, boss],
    ] as const) {
      expect(await rows(who, rich, whose.id)).toHaveLength(1);
      expect(await rows(who, proven, whose.id)).toHaveLength(1);
      // this follows from the identity check alone
      await expect(rows(who, known, whose.id)).rejects.toMatchObject(refusal);
      expect(await rows(who, longer, whose.id)).toEqual([{ runs: true }]);
      expect(await rows(who, subscribe, whose.id)).toHaveLength(1);
    }
  });
});
