/*
 * Checks how crypto payments are verified, confirmed and refused, on one test backend that the
 * tests share. Two signed-in clients act as payers, while SQL through the service role prepares
 * and reads what a client isn't used for. The start of a hash steers the answer: "dead" ones are
 * refused, and "beef" ones lack confirmations when first asked about. The order of the tests
 * matters, since the payer's plan carries over and the last count of notifications includes
 * earlier ones. A test that switches off transferSource has to switch it on again.
 */
import type { SupabaseClient } from "@supabase/supabase-js";
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { sampleIds } from "../seed/sample-ids";
import { type TestBackend, testBackend } from "../testing/test-backend";

let backend: TestBackend;
let payer: SupabaseClient;
let other: SupabaseClient;
let payerId: string;
let otherId: string;

/**
 * Values travel as text, so the statements cast them on arrival, as in ($1::text)::uuid.
 */
const rows = (statement: string, values: string[] = []) => backend.db.service((sql) => sql(statement, values));

beforeAll(async () => {
  backend = await testBackend();
  payer = await backend.signedInAs("follower@vornacle.test");
  other = await backend.signedInAs("trader@vornacle.test");
  payerId = sampleIds.users.follower;
  otherId = sampleIds.users.trader;
});
afterAll(() => backend.stop());

/**
 * Ends up in hex at the end of the next hash, so that hashes differ. With made at 1,
 * newHash("beef") is "beef", 59 times "a" and then "1", which makes 64 characters.
 */
let made = 0;
/** A hash that nobody has used yet. */
const newHash = (start = "") => start + (made++).toString(16).padStart(64 - start.length, "a");

/**
 * The address is a mere marker: a confirmed payment is expected to carry a different one, for the
 * coin that was paid.
 */
const wallet = { crypto_type: "BTC", wallet_address: "offered" };

/**
 * Inserts through the payer's own client instead of the service role, so the row has to pass as a
 * request of that user.
 */
async function newPayment(plan = "Pro", amount = "0.00137") {
  const row = { user_id: payerId, plan, amount, ...wallet };
  return (await payer.from("crypto_payments").insert(row).select("id").single().throwOnError()).data.id as string;
}

async function newPaymentOfOther() {
  const row = { user_id: otherId, plan: "Pro", amount: 89, crypto_type: "BTC" };
  return (await other.from("crypto_payments").insert(row).select("id").single().throwOnError()).data.id as string;
}

/**
 * The plan is made from the id of a live stream, so without a stream nothing is inserted and the
 * answer is undefined. A null hash is stored as SQL null; the cast merely satisfies the type of
 * the values.
 */
async function newTip(hash: string | null = null) {
  const [tip] = await rows(
    `insert into crypto_payments (user_id, plan, amount, crypto_type, transaction_hash)
     select ($1::text)::uuid, 'stream_tip_' || id, 12.5, 'ETH', $2 from live_streams limit 1 returning id`,
    [payerId, hash as string],
  );
  return tip?.id as string;
}

/**
 * Folds three outcomes into one value: a number is the HTTP status of a failed request, a text is
 * the reason in an otherwise successful answer, and true means confirmed.
 */
async function verify(payment_id: string, tx_hash: string, { who = payer, coin = "BTC" } = {}) {
  const body = { tx_hash, coin, payment_id };
  const { data, error } = await who.functions.invoke("verify-crypto-payment", { body });
  return error ? error.context.status : (data.error ?? data.success);
}

/**
 * The 27 days leave room for a month of any length. Without an expiry date the comparison gives
 * null, not false, which is why the free plan below expects null.
 */
const membership = async () =>
  (
    await rows(
      `select subscription_tier as tier, subscription_expiry > now() + interval '27 days' as is_running, max_providers, is_premium
       from profiles where user_id = ($1::text)::uuid`,
      [payerId],
    )
  )[0];

const free = { tier: "free", is_running: null, max_providers: null, is_premium: false };

it("offers the wallets of the settings to whoever is signed in", async () => {
  const { data } = await payer.functions.invoke("get-crypto-wallets");
  // Comparing a list of pairs, not an object, makes the order of the coins part of the
  // expectation.
  expect(Object.entries<{ network: string }>(data.wallets).map(([coin, { network }]) => [coin, network])).toEqual([
    ["USDT_TRC20", "Tron (TRC20)"],
    ["BTC", "Bitcoin"],
    ["ETH", "Ethereum"],
  ]);
  expect((await backend.anon.functions.invoke("get-crypto-wallets")).error.context.status).toBe(401);
});

describe("a payment", () => {
  it("is not confirmed for a transfer that isn't there, is somebody else's or is too small", async () => {
    const own = await newPayment();
    // The row goes in at 0.00306 and is then lowered to 0.00305. That last digit is enough for a
    // refusal here, while the final test gets the same plan confirmed at 0.00306.
    const small = await newPayment("Elite", "0.00306");
    await rows("update crypto_payments set amount = 0.00305 where id = ($1::text)::uuid", [small]); // before the price rose
    // This hash is already spent in another table, so a check within crypto_payments alone would
    // miss it.
    const subscribed = newHash();
    await rows(
      `insert into provider_subscription_payments (user_id, plan, amount, crypto_type, transaction_hash, status)
       values (($1::text)::uuid, 'monthly', 29, 'BTC', $2, 'payment_confirmed')`,
      [payerId, subscribed],
    );
    // In turn: a spent hash, a payment of another user, a transfer that can't be found, a
    // malformed hash, an unknown coin, too small an amount and a payment that doesn't exist.
    const answers = [
      await verify(own, subscribed),
      await verify(own, newHash(), { who: other }),
      await verify(own, newHash("dead")),
      await verify(own, "not a hash"),
      await verify(own, newHash(), { coin: "DOGE" }),
      await verify(small, newHash()),
      await verify("11111111-1111-4111-8111-111111111111", newHash()),
    ];
    // The pattern needs a text, so a status number or true would fail here as well.
    for (const answer of answers) expect(answer).toMatch(/^This .*\.$/);
    // An id that isn't a UUID fails as a request, whereas the well-formed but unknown id above
    // gets a sentence for the page.
    expect(await verify("1", newHash())).toBe(400);
    expect(await membership()).toEqual(free);
  });

  it("waits for confirmations, then brings its plan with the coin that was really paid", async () => {
    const id = await newPayment("Trader", "0.00060");
    const hash = newHash("beef");
    // Spaces, the 0x and capitals must not matter: the hash is stored in its plain form, as the
    // check of the row shows. The payment was begun in BTC, but ETH is named here.
    expect(await verify(id, ` 0x${hash.toUpperCase()} `, { coin: "ETH" })).toContain("confirmations");
    expect(await membership()).toEqual(free);
    expect(await verify(id, hash, { coin: "ETH" })).toBe(true);
    expect(await membership()).toEqual({ tier: "trader", is_running: true, max_providers: 10, is_premium: true });
    const [stored] = await rows(
      `select status, tx_hash, amount, currency, amount_usd, wallet_address from crypto_payments
       where id = ($1::text)::uuid`,
      [id],
    );
    // The 0.00060 BTC that were asked for give way to what arrived. Both stand for 39 dollars:
    // 0.0156 ETH at 2500 each, or 0.00060 BTC at 65000 each.
    expect(stored).toMatchObject({ status: "confirmed", tx_hash: hash, amount: "0.0156", currency: "ETH" });
    expect(stored).toMatchObject({ amount_usd: "39", wallet_address: expect.stringMatching(/^0x/) });
    const bell = await payer.from("signal_alerts").select("message").eq("alert_type", "subscription_activated");
    expect(bell.data).toEqual([{ message: "Subscription Activated: Your Trader subscription is now active." }]);
  });

  it("finds a transfer that was on its way when its payer left the page", async () => {
    const [left, begun] = [await newPayment(), await newPayment()];
    const hash = newHash("beef");
    expect(await verify(left, hash)).toContain("confirmations");
    // The earlier payment that names this hash has the same owner, so it doesn't stand in the way.
    // The next test shows that another user's would.
    expect(await verify(begun, hash)).toBe(true);
    expect(await verify(left, hash)).toContain("confirmed already");
    // Only the payer hears that the transfer is confirmed; anybody else just learns that it is
    // used.
    expect(await verify(await newPaymentOfOther(), hash, { who: other })).toContain("already used");
  });

  it("is decided by staff where several people name the transfer, and then is one's alone", async () => {
    const hash = newHash("beef");
    const stolen = await newPaymentOfOther();
    expect(await verify(stolen, hash, { who: other })).toContain("confirmations");
    const sent = await newPayment();
    expect(await verify(sent, hash)).toContain("confirmations");
    // Neither the first nor the second to name the transfer wins by asking again, not even now
    // that it has its confirmations.
    for (const again of [await verify(stolen, hash, { who: other }), await verify(sent, hash)]) {
      expect(again).toContain("find out who sent it");
    }
    const admin = await backend.signedInAs("admin@vornacle.test");
    const set = (status: string, id: string) => admin.from("crypto_payments").update({ status }).eq("id", id);
    await set("rejected", stolen).throwOnError();
    // Staff who approve many payments in the ledger don't see who else names their transfers.
    const [entry] = await rows("select id from payment_transactions where payment_id = ($1::text)::uuid", [stolen]);
    // The request isn't sent before it is awaited in the next line.
    const approve = admin.rpc("decide_transaction", { _id: entry?.id, _status: "success" });
    expect((await approve).error?.message).toContain("Somebody else has named this transfer, too.");
    // Takes the rejected payment up again, so that confirming the other one has a rival to turn
    // down. The rejection by hand gave no reason, so the reason read below comes from that
    // confirmation.
    await admin.rpc("retry_payment", { _payment_id: stolen }).throwOnError();
    await set("confirmed", sent).throwOnError();
    const [refused] = await rows("select status, rejection_reason from crypto_payments where id = ($1::text)::uuid", [
      stolen,
    ]);
    expect(refused).toEqual({ status: "rejected", rejection_reason: expect.stringContaining("somebody else") });
    expect(await rows("select from payment_recovery where payment_id = ($1::text)::uuid", [stolen])).toEqual([]);
    expect(await verify(await newPaymentOfOther(), hash, { who: other })).toContain("already used");
    const takeUp = admin.rpc("retry_payment", { _payment_id: stolen });
    expect((await takeUp).error?.message).toBe("Another payment was made with this transfer.");
  });

  it("that is noted leaves nothing else to confirm of what its payer began for that plan", async () => {
    // Without a source the transfer can't be looked up, so it is merely noted for staff and its
    // payment stays pending.
    backend.settings.transferSource = false;
    const [left, tip, begun] = [
      await newPayment("Elite", "0.00306"),
      await newTip(),
      await newPayment("Elite", "0.00306"),
    ];
    expect(await verify(begun, newHash())).toContain("our team will check it");
    backend.settings.transferSource = true;
    // The ids go in as one text such as {a,b,c}, which SQL casts to an array. The tip stays
    // pending because it belongs to another plan than the two Elite payments.
    const found = await rows("select id, status from crypto_payments where id = any (($1::text)::uuid[])", [
      `{${left},${tip},${begun}}`,
    ]);
    expect(Object.fromEntries(found.map(({ id, status }) => [id, status]))).toEqual({
      [left]: "failed",
      [tip]: "pending",
      [begun]: "pending",
    });
    // Otherwise it would still be waiting when the last test has everything settled that waits.
    await rows("delete from crypto_payments where id = ($1::text)::uuid", [begun]);
  });

  it("can be tried again with the transfer that staff looked for too early", async () => {
    const hash = newHash("beef");
    const refused = await newPayment("Trader", "0.00060");
    expect(await verify(refused, hash)).toContain("confirmations");
    const admin = await backend.signedInAs("admin@vornacle.test");
    await admin.from("crypto_payments").update({ status: "rejected" }).eq("id", refused).throwOnError();
    // A rejected payment isn't reopened by its payer, who is sent to a new one instead.
    expect(await verify(refused, hash)).toContain("verify this transaction there");
    const again = await newPayment("Trader", "0.00060");
    expect(await verify(again, hash)).toBe(true);
    const paid = await rows("select id, status from crypto_payments where transaction_hash = $1", [hash]);
    // The same hash may stand in two rows, as long as just one of them is confirmed.
    expect(paid).toHaveLength(2);
    expect(paid).toContainEqual({ id: again, status: "confirmed" });
    const takeUp = admin.from("crypto_payments").update({ status: "confirmed" }).eq("id", refused);
    expect((await takeUp).data ?? []).toEqual([]);
  });

  it("takes each transfer once, also when it is sent twice in the same moment", async () => {
    const [one, two] = [await newPayment(), await newPayment()];
    const hash = newHash();
    // Both requests run at once and write the hash differently, so neither the timing nor the
    // spelling may let it count twice.
    const answers = await Promise.all([verify(one, `0x${hash.toUpperCase()}`), verify(two, hash)]);
    // Either request may win, so the answers are searched without regard to their position.
    expect(answers).toContain(true);
    expect(answers).toContainEqual(expect.stringContaining("confirmed already"));
    // A page that has lost the answer asks again.
    const [paid] = await rows("select id from crypto_payments where transaction_hash = $1", [hash]);
    expect(await verify(paid?.id, hash)).toBe(true);
    // Another transfer isn't taken: its payer would have paid twice.
    expect(await verify(paid?.id, newHash())).toContain("nothing more to pay");
    const told = await rows(
      "select id from notifications where message ~ '^Your (payment for )?Pro ' and created_at > now() - interval '1 hour'",
    );
    expect(told).toHaveLength(3); // two of them come from the tests before
  });
});

it("looks for everything that still waits when staff ask, and for nothing without a source", async () => {
  const plan = await newPayment("Elite", "0.00306");
  const tip = await newTip(newHash());
  const admin = await backend.signedInAs("admin@vornacle.test");
  // An empty body asks for the search through all waiting payments. Success gives undefined, as
  // there is no error to take a status from.
  const ask = async (who: SupabaseClient) =>
    (await who.functions.invoke("verify-crypto-payment", { body: {} })).error?.context.status;
  backend.settings.transferSource = false;
  expect(await ask(admin)).toBe(500);
  // This leaves a hash on the plan's payment, which the search below needs to find its transfer.
  // The tip got its hash when it was made.
  expect(await verify(plan, newHash())).toContain("our team will check it");
  backend.settings.transferSource = true;
  expect(await ask(payer)).toBe(403);
  expect(await ask(admin)).toBeUndefined();
  const settled = await rows("select status, amount from crypto_payments where id = any (($1::text)::uuid[])", [
    `{${plan},${tip}}`,
  ]);
  // Sorted because the query promises no order.
  expect(settled.map(({ status, amount }) => `${status} ${amount}`).sort()).toEqual([
    "confirmed 0.00306",
    "confirmed 12.5",
  ]);
  expect(await membership()).toMatchObject({ tier: "elite", max_providers: 999 });
});
