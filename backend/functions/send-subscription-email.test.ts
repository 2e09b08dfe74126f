/*
 * Checks the letters about staff decisions against a test backend with a real database. Each case
 * makes a person and a row, asks for the mail before and after the decision, and then reads the
 * queue. The tests share one backend and one clerk, whose permissions are replaced before each
 * request.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { writeAlertLetters } from "../engine/alert-letters";
import { type TestBackend, testBackend } from "../testing/test-backend";

let backend: TestBackend;
let clerk: { id: string; email: string };
// The helper rows is declared further down; that works because this callback runs after the whole
// module has been loaded.
beforeAll(async () => {
  backend = await testBackend();
  const [row] = await rows(
    "select s.id, u.email from staff_members s join auth.users u on u.id = s.user_id where u.email like 'kyc-viewer@%'",
  );
  clerk = row as typeof clerk;
});
afterAll(() => backend.stop());

const rows = (statement: string, values: string[] = []) => backend.db.service((sql) => sql(statement, values));

/** The clerk may edit this module and nothing else. */
async function send(module: string, body: object) {
  // Clears what an earlier call granted, so that a request made with "kyc" really lacks the module
  // that the letter needs.
  await rows("delete from staff_permissions");
  await rows(
    "insert into staff_permissions (staff_id, module, can_view, can_edit) values (($1::text)::uuid, $2, true, true)",
    [clerk.id, module],
  );
  const client = await backend.signedInAs(clerk.email);
  const { error } = await client.functions.invoke("send-subscription-email", { body });
  // A refusal arrives as an error whose context is the response; success counts as 200.
  return error ? error.context.status : 200;
}

/**
 * For each table: how to insert an undecided row, which request field names it, which module
 * guards it and where its letter leads. The row returns its own id for the update and a key for
 * the request; they differ for applications, which are asked for by user. The application carries
 * another address than the account, so finding the mail under the account's address shows which
 * one is used.
 */
const subjects = {
  provider_applications: {
    leadsTo: "/my-application",
    module: "applications",
    key: "userId",
    row: `(user_id, applicant_name, email, experience, strategy)
      select id, 'Ida', 'elsewhere@vornacle.test', 'Years', 'Trend' from auth.users where email = $1 returning id, user_id as key`,
  },
  provider_subscription_payments: {
    leadsTo: "/my-providers",
    module: "payments",
    key: "paymentId",
    row: `(user_id, provider_id, plan, amount, crypto_type)
      select u.id, p.id, 'monthly', 29.50, 'BTC' from auth.users u, providers p where u.email = $1 limit 1 returning id, id as key`,
  },
  crypto_payments: {
    leadsTo: "/subscription",
    module: "payments",
    key: "paymentId",
    row: `(user_id, plan, amount, crypto_type) select id, 'Pro', 0.00137, 'BTC' from auth.users where email = $1 returning id, id as key`,
  },
  payout_requests: {
    leadsTo: "/provider/earnings",
    module: "payouts",
    key: "payoutId",
    row: "(user_id, amount, crypto_type, wallet_address) select id, 12.50, 'BTC', 'w' from auth.users where email = $1 returning id, id as key",
  },
};

// Payments of both kinds share their letters, though their tables name the statuses differently.
// The amounts lose trailing zeros, 29.50 becoming $29.5, and the payment of 0.00137 BTC must
// appear in dollars.
it.each([
  ["provider_approved", "provider_applications", "approved", "first signal"],
  ["provider_rejected", "provider_applications", "rejected", "Too short.<br>No record."],
  ["payment_confirmed", "provider_subscription_payments", "payment_confirmed", "$29.5 for your subscription to"],
  ["payment_confirmed", "crypto_payments", "confirmed", "$89 for your Pro plan has arrived"],
  ["payment_rejected", "provider_subscription_payments", "payment_rejected", "could not be confirmed"],
  ["provider_payout_initiated", "payout_requests", "approved", "$12.5 was approved"],
  ["provider_payout_completed", "payout_requests", "completed", "$12.5 was sent in BTC"],
  ["provider_payout_failed", "payout_requests", "rejected", "was not approved"],
] as const)("sends %s once it is true, once, to the person alone", async (emailType, table, status, text) => {
  const { leadsTo, module, key, row } = subjects[table];
  const to = `${emailType}-${table}@vornacle.test`;
  await rows("insert into auth.users (email, email_confirmed_at) values ($1, now())", [to]);
  // The person has ended alert letters beforehand, yet must still get this one, as it belongs to
  // no list.
  await rows("select end_letters('alerts', $1)", [to]);
  const [subject] = await rows(`insert into ${table} ${row}`, [to]);
  const body = { emailType, [key]: subject?.key, rejectionReason: "Too short.\nNo record." };
  // The row exists but has not reached the status yet, so there is nothing to tell of.
  expect(await send(module, body)).toBe(404);
  await rows(`update ${table} set status = $1 where id = ($2::text)::uuid`, [status, subject?.id]);
  await writeAlertLetters(backend); // the engine runs before the console has asked for the mail
  expect(await send("kyc", body)).toBe(403);
  // Both requests succeed, one after the other, while the queue below must hold a single mail.
  expect([await send(module, body), await send(module, body)]).toEqual([200, 200]);
  const mails = await rows("select template, payload from email_queue where recipient = $1", [to]);
  expect(mails).toEqual([{ template: emailType, payload: expect.objectContaining({ unsubscribe: null }) }]);
  const alerts = await rows("select from alerts_to_send join auth.users on id = user_id where email = $1", [to]);
  expect(alerts).toEqual([]); // there is no second mail about it
  expect(mails[0]?.payload.html).toContain(text);
  // The closing quote makes sure that the link ends with this path.
  expect(mails[0]?.payload.html).toContain(`${leadsTo}"`);
});

it("knows no other mails", async () => {
  // Every plain object inherits "constructor", so a bare lookup would find something; the names
  // accepted must be the table's own keys.
  expect(await send("payments", { emailType: "constructor" })).toBe(400);
});
