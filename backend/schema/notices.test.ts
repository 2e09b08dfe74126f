/*
 * Checks which alerts reach a person when staff, the system or they themselves change something
 * about them. Mostly `root` decides and `ana` is told; her alerts are read with her own rights, so
 * what she couldn't see would count as not told. Changes stay in the shared database, so most
 * tests empty `signal_alerts` first, and the one on bans also clears these at its end. The last
 * test turns off the ways to reach her and has to stay behind those that count on them.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { type Caller, type Database, service } from "../server/database";
import { openSchema, type Person, signUp } from "./test-database";

let db: Database;
let root: Person;
let ana: Person;

beforeAll(async () => {
  db = await openSchema();
  ({ root, ana } = await signUp(db, "root", "ana"));
  await db.service(async (sql) => {
    await sql("insert into user_roles (user_id, role) values ($1::uuid, 'admin')", [root.id]);
    await sql("insert into providers (user_id) values ($1::uuid)", [ana.id]);
  });
});
afterAll(() => db.close());

/**
 * The order of these columns is that of the values in the cases below.
 */
const papers = "full_name, id_document_type, id_document_url, proof_of_address_type, proof_of_address_url";
const application = "applicant_name, email, experience, strategy";

// `what` serves as the title and as the source of the insert: a table, its columns in parentheses,
// then a value for each.
it.each([
  { what: "crypto_payments (plan, amount, crypto_type) 'Pro', 89, 'USDT_TRC20'", status: "confirmed" },
  { what: "crypto_payments (plan, amount, crypto_type) 'Pro', 89, 'USDT_TRC20'", status: "rejected" },
  {
    what: "provider_subscription_payments (plan, amount, crypto_type, wallet_address) 'monthly', 9, 'BTC', '1'",
    status: "payment_rejected",
  },
  { what: "refund_requests (subscription_tier, reason) 'pro', 'Not for me'", status: "approved" },
  { what: "payout_requests (amount, crypto_type, wallet_address) 20, 'BTC', '1'", status: "rejected" },
  { what: `kyc_submissions (${papers}) 'Ana', 'passport', 'a', 'bill', 'b'`, status: "approved" },
  { what: `provider_applications (${application}) 'Ana', 'a@vornacle.test', 'Much', 'Trends'`, status: "approved" },
])("tells somebody, once, that staff have decided: $what is $status", async ({ what, status }) => {
  // Takes `what` apart. From `refund_requests (subscription_tier, reason) 'pro', 'Not for me'`
  // come the table, the two column names and the two values; the skipped first element is the
  // whole match.
  const [, table = "", columns, values] = /^(\w+) \((.+?)\) (.+)$/.exec(what) ?? [];
  const told = () => db.as(ana, (sql) => sql("select about from signal_alerts"));
  // Alerts of earlier cases are still there, so the new one is counted on top of them.
  const before = await told();
  const [row] = await db.service((sql) =>
    sql(`insert into ${table} (user_id, ${columns}) select $1::uuid, ${values} returning id`, [ana.id]),
  );
  // Handing in a request must not tell anything yet; the alert belongs to the decision.
  expect(await told()).toHaveLength(before.length);
  await db.as(root, (sql) => sql(`update ${table} set status = $1 where id = $2::uuid`, [status, row?.id]));
  // Exactly one more, and `about` names the table that was decided on.
  expect(await told()).toEqual([...before, { about: [table] }]);
});

// Ana choosing `follower` brings no alert, nor does losing it when `root` takes it away together
// with `provider`. That leaves four: one role gained, one lost, the ban and its end.
it("tells somebody of the roles and bans that others decide about, not of what they choose themselves", async () => {
  await db.service((sql) => sql("delete from signal_alerts"));
  const change = (who: Person, statement: string) => db.as(who, (sql) => sql(statement, [ana.id]));
  await change(ana, "insert into user_roles (user_id, role) values ($1::uuid, 'follower') on conflict do nothing");
  await change(root, "select change_role($1::uuid, '{follower,provider}', '{moderator}')");
  await change(root, "insert into user_bans (user_id, reason) values ($1::uuid, 'Spam')");
  await change(root, "update user_bans set is_active = false where user_id = $1::uuid");
  // Sorted by message and not by time, so the end of the ban comes before its start.
  expect(await db.as(ana, (sql) => sql("select message, about from signal_alerts order by message"))).toEqual([
    { message: "Your account is open again: Write to us if you have questions.", about: ["user_bans"] },
    { message: "Your account was suspended: Write to us if you have questions.", about: ["user_bans"] },
    { message: "Your role has changed: You are a moderator now.", about: ["user_roles"] },
    { message: "Your role has changed: You are no longer a provider.", about: ["user_roles"] },
  ]);
});

it("tells whoever is banned until when, and what staff say about an appeal, also about one that they approve", async () => {
  await db.service((sql) => sql("delete from signal_alerts"));
  // One decision can bring two alerts, which then carry the same time. Taking all with the latest
  // time returns both and leaves out what earlier steps told.
  const told = () =>
    db.as(ana, (sql) =>
      sql(`select message, link from signal_alerts
        where created_at = (select max(created_at) from signal_alerts) order by message`),
    );
  const ban = (until: string) =>
    db.as(root, (sql) =>
      sql("insert into user_bans (user_id, reason, expires_at) values ($1::uuid, 'Spam', $2::timestamptz)", [
        ana.id,
        until,
      ]),
    );
  await ban("2099-01-05 14:30Z");
  const end = "It opens again on January 5, 2099 at 14:30 UTC.";
  expect(await told()).toEqual([
    { message: `Your account was suspended: ${end} Write to us if you have questions.`, link: "/contact" },
  ]);
  // A second ban that ends sooner doesn't shorten the first, so the new alert must still name the
  // end in 2099.
  await ban("2098-01-01 00:00Z"); // the longer one holds
  expect((await told())[0]?.message).toContain(end);
  await db.service((sql) =>
    sql(
      "insert into ban_appeals (user_id, ban_id, reason) select user_id, id, 'Not me' from user_bans where user_id = $1::uuid",
      [ana.id],
    ),
  );
  // Picks the appeal by the year in which its ban ends. `extract` reads that year in the time zone
  // of the session, so midnight UTC on January 1 counts as 2098 unless that zone lies west of UTC.
  const decide = (status: string, notes: string, year: string) =>
    db.as(root, (sql) =>
      sql(
        `update ban_appeals set status = $1, admin_notes = $2
         where ban_id = (select id from user_bans where user_id = $3::uuid and extract(year from expires_at) = $4::integer)`,
        [status, notes, ana.id, year],
      ),
    );
  // Without notes from staff, a standard sentence takes their place.
  await decide("rejected", "", "2098");
  expect(await told()).toEqual([{ message: "Your appeal was turned down: The decision stands.", link: "/contact" }]);
  // Approving this appeal lifts the longer ban while the one until 2098 still holds. Ana therefore
  // hears two things at once: that the appeal was approved and that the account stays closed, now
  // until the sooner date.
  await decide("approved", "Sorry, that was our mistake.", "2099");
  const sooner = "It opens again on January 1, 2098 at 00:00 UTC.";
  expect(await told()).toEqual([
    { message: `Your account is still suspended: ${sooner} Write to us if you have questions.`, link: "/contact" },
    { message: "Your appeal was approved: Sorry, that was our mistake.", link: "/contact" },
  ]);
  await ban("2099-01-05 14:30Z");
  // Ends the ban until 2098 and the new one in a single statement, and a single alert has to come
  // of it.
  await db.as(root, (sql) => sql("update user_bans set is_active = false where is_active"));
  expect(await told()).toEqual([
    { message: "Your account is open again: Write to us if you have questions.", link: "/contact" },
  ]);
  // The following tests need an account that isn't banned.
  await db.service((sql) => sql("delete from user_bans"));
});

// Notes of a mere space count as none. The last case expects no alert at all: the content is
// restored and staff wrote nothing, so there is nothing to add to the message that returns.
it.each([
  ["turned down", "rejected", false, "", "Your appeal was turned down: The decision stands."],
  ["right, though nothing comes back", "approved", false, " ", "Your appeal was approved: Our team agrees with you."],
  ["right", "approved", true, "Our mistake.", "Your appeal was approved: Our mistake."],
  ["right, which the message that is back tells", "approved", true, "", undefined],
])("tells whoever appealed for a message that they are %s", async (_, status, restores, notes, message) => {
  await db.service((sql) => sql("delete from signal_alerts"));
  await db.service((sql) => sql("insert into content_appeals (user_id, reason) values ($1::uuid, 'A joke')", [ana.id]));
  // Earlier cases have settled their appeals, so `pending` finds just the one made above.
  await db.as(root, (sql) =>
    sql(
      `update content_appeals set status = $1, restores_content = $2::boolean, admin_notes = $3 where status = 'pending'`,
      [status, String(restores), notes],
    ),
  );
  const told = await db.as(ana, (sql) => sql("select message, link from signal_alerts"));
  expect(told).toEqual(message ? [{ message, link: "/appeals" }] : []);
});

it("keeps what is for somebody alone, and mails whoever closed all ways the answers that no other letter gives", async () => {
  await db.service(async (sql) => {
    await sql("delete from signal_alerts");
    await sql("delete from alert_events");
    // Closes the app, mail in general and mail on account activity, so whatever still goes out
    // below does so against all three.
    await sql(
      `insert into notification_preferences (user_id, in_app_enabled, email_enabled, account_activity_email)
       values ($1::uuid, false, false, false)`,
      [ana.id],
    );
  });
  // The caller matters as well as the type: staff, the service and Ana herself each send some of
  // these.
  const tell = (who: Caller, type: string, about: string) =>
    db.as(who, (sql) =>
      sql(
        "insert into notifications (user_id, type, title, message, about) values ($1::uuid, $2, 'A', 'B', $3::text[])",
        [ana.id, type, about],
      ),
    );
  await tell(root, "ban", "{user_bans}");
  await tell(service, "refund_paid", "{refund_requests}");
  await tell(root, "application_decided", "{provider_applications}"); // such as a question of the reviewers
  await tell(ana, "activation", "{}");
  await tell(service, "referral_reward", "{referrals}");
  // Nothing is lost although alerts in the app are off. All five are kept, but as already read, so
  // they don't call for attention.
  expect(await db.as(ana, (sql) => sql("select alert_type, is_read, about from signal_alerts order by 1"))).toEqual([
    { alert_type: "activation", is_read: true, about: [] },
    { alert_type: "application_decided", is_read: true, about: ["provider_applications"] },
    { alert_type: "ban", is_read: true, about: ["user_bans"] },
    { alert_type: "referral_reward", is_read: true, about: ["referrals"] },
    { alert_type: "refund_paid", is_read: true, about: ["refund_requests"] },
  ]);
  // Of the five, the ban and the decision on the application go out by letter all the same. The
  // payment of the refund, the activation and the reward are just kept. `alert_events` was emptied
  // above, so no events of earlier tests turn up here.
  const mailed = "select way, kind from alerts_to_send join alert_events on id = event_id order by id";
  expect(await db.service((sql) => sql(mailed))).toEqual([
    { way: "letter", kind: "ban" },
    { way: "letter", kind: "application_decided" },
  ]);
});
