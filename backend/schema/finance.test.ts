/*
 * Plays payments through the schema's SQL and checks what they leave in the ledger, the recovery
 * list, the refund requests, the notices to the payer and the provider's revenue. The tests share
 * one database, opened before the first and closed after the last, so they make people of their
 * own and mostly filter by their ids. Statements go through rows when the rights of a person
 * matter, and through service to prepare or read data. The boss takes most decisions and needs the
 * admin role that beforeAll grants.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import type { Caller, Database } from "../server/database";
import { openSchema, type Person, refusal, signUp } from "./test-database";

let db: Database;
let boss: Person;
/**
 * Counts across all tests, because they sign up people in the same database and each payer needs a
 * name of their own: payer1, payer2 and so on.
 */
let payers = 0;

beforeAll(async () => {
  db = await openSchema();
  ({ boss } = await signUp(db, "boss"));
  // This needs the id from the sign-up, so it comes second. Without such a role a person is
  // refused, as the payer who tries a retry below shows.
  await service("insert into user_roles (user_id, role) values ($1::uuid, 'admin')", [boss.id]);
});
afterAll(() => db.close());

/**
 * Runs under the caller's own rights, so a refusal by the schema reaches the test as a rejected
 * promise.
 */
const rows = (who: Caller, statement: string, values: string[] = []) => db.as(who, (sql) => sql(statement, values));
const service = (statement: string, values: string[] = []) => db.service((sql) => sql(statement, values));

async function newPayer(): Promise<Person> {
  const name = `payer${++payers}`;
  return (await signUp(db, name))[name] as Person;
}

/**
 * One step such as "Pro" or "Pro rejected": begins a payment or, with a decision, decides about it. Tips are of one
 * dollar.
 */
const step = (payer: Person, [plan = "", decision]: string[]) =>
  decision
    ? rows(
        boss,
        "update crypto_payments set status = $3 where user_id = $1::uuid and plan = $2 and status = 'pending'",
        [payer.id, plan, decision],
      )
    : service(
        `insert into crypto_payments (user_id, plan, amount, crypto_type)
         values ($1::uuid, $2, coalesce(plan_price($2, 'BTC'), 1), 'BTC')`,
        [payer.id, plan],
      );

/**
 * Casting the amount to an integer and sorting by it gives short, stable strings such as "89
 * pending". A payer with nothing to recover gives an empty list.
 */
const followed = async (payer: Person) =>
  (
    await service("select status, amount::integer from payment_recovery where user_id = $1::uuid order by amount", [
      payer.id,
    ])
  ).map(({ status, amount }) => `${amount} ${status}`);

// The fifth and sixth cases differ in when the rejected payment began. Trader was begun before
// Elite was confirmed, so that confirmation covers it and nothing is left. The second Pro was
// begun after the first was confirmed, so its rejection leaves "89 pending".
it.each<[string, steps: string[], looksAfter: string[]]>([
  ["a tip pays for no plan", ["Elite", "tip", "Elite rejected", "tip confirmed"], ["199 pending"]],
  ["the next try does", ["Elite", "Elite rejected", "Elite", "Elite confirmed"], ["199 recovered"]],
  ["a higher plan does, too", ["Trader", "Trader rejected", "Elite", "Elite confirmed"], ["39 recovered"]],
  ["a lower one doesn't", ["Pro", "Pro rejected", "Trader", "Trader confirmed"], ["89 pending"]],
  ["who has paid isn't asked again", ["Trader", "Elite", "Elite confirmed", "Trader rejected"], []],
  ["last month's payment isn't this month's", ["Pro", "Pro confirmed", "Pro", "Pro rejected"], ["89 pending"]],
])("looks after what was to be paid for: %s", async (_, steps, looksAfter) => {
  const payer = await newPayer();
  // The steps run one after the other, since their order is what is tested. "tip confirmed"
  // becomes the plan "stream_tip_x" with the decision "confirmed", while "Elite" alone has no
  // decision and so begins a payment.
  for (const words of steps) await step(payer, words.replace("tip", "stream_tip_x").split(" "));
  expect(await followed(payer)).toEqual(looksAfter);
});

it("gives back a rejected payment to those that wait, and has one row for it whatever becomes of it", async () => {
  const payer = await newPayer();
  await step(payer, ["Pro"]);
  await step(payer, ["Pro", "rejected"]);
  const ledger = () =>
    service("select payment_id, status, retry_count from payment_transactions where user_id = $1::uuid", [payer.id]);
  // The rest pattern catches further rows, so the next check also proves that the rejection left a
  // single entry.
  const [entry, ...others] = await ledger();
  expect([entry?.status, others]).toEqual(["failed", []]);
  // Entries of the ledger can't be approved by themselves: the payer would get nothing.
  const approve = "update payment_transactions set status = 'success' where payment_id = $1::uuid returning id";
  // The update isn't refused with an error. It finds no row that the boss may change and returns
  // an empty list.
  expect(await rows(boss, approve, [entry?.payment_id])).toEqual([]);

  const retry = (who: Person) => rows(who, "select retry_payment($1::uuid)", [entry?.payment_id]);
  await expect(retry(payer)).rejects.toMatchObject(refusal);
  await retry(boss);
  // Spreading the first entry proves that the same payment_id is kept: the row goes from failed to
  // pending and counts one retry, and no second row appears.
  expect([await ledger(), await followed(payer)]).toEqual([
    [{ ...entry, status: "pending", retry_count: 1 }],
    ["89 retrying"],
  ]);
  // The first retry has put the payment back to pending, so there is no longer a rejection to
  // undo.
  await expect(retry(boss)).rejects.toThrow("Somebody else has already decided this.");
  const told = "select title from notifications where user_id = $1::uuid order by created_at";
  // One notice for the rejection and one for the retry that worked. The two refused retries have
  // told the payer nothing.
  expect(await service(told, [payer.id])).toEqual([
    { title: "Payment Rejected" },
    { title: "Your payment is checked again" },
  ]);

  // This finds the payment only because the retry made it pending again: step decides about
  // pending payments alone.
  await step(payer, ["Pro", "confirmed"]);
  expect([await ledger(), await followed(payer)]).toEqual([
    [{ ...entry, status: "completed", retry_count: 1 }],
    ["89 recovered"],
  ]);
  // The same call as before now fails for another reason, because the payment has been confirmed
  // since.
  await expect(retry(boss)).rejects.toThrow("This has been paid for meanwhile.");
});

it("reminds nobody of what is left over, and tells them nothing of its end", async () => {
  const payer = await newPayer();
  for (const words of ["Pro", "Pro", "Pro"]) await step(payer, [words]);
  // The three payments are alike, so it doesn't matter which id takes which part. Sorting only
  // gives the query a fixed order.
  const pressed = await service("select id from crypto_payments where user_id = $1::uuid order by id", [payer.id]);
  const [paid, left, given] = pressed.map(({ id }) => id as string);
  // Decides by id, because step would change all three pending Pro payments of this payer at once.
  const settle = (id: string | undefined, status: string) =>
    rows(boss, "update crypto_payments set status = $2 where id = $1::uuid", [id ?? "", status]);
  const remind = (id = "") => rows(boss, "select remind_of_payment($1::uuid, 'Please pay')", [id]);
  const titles = async () =>
    (await service("select title from notifications where user_id = $1::uuid order by created_at", [payer.id])).map(
      ({ title }) => title,
    );

  // A reminder works now, as nothing is confirmed yet. The same call for the same payment is
  // refused further down.
  await remind(left);
  await expect(rows(payer, "select remind_of_payment($1::uuid, 'Hi')", [left ?? ""])).rejects.toMatchObject(refusal);
  // This rejection comes before the confirmation, so the payer is told of it. The one of "left"
  // comes after it and must stay silent.
  await settle(given, "rejected");
  await settle(paid, "confirmed");
  const told = ["Payment Reminder", "Payment Rejected", "Subscription Activated"];
  // Goes through all three ids: the confirmed payment, the rejected one and the one still pending
  // are refused alike.
  for (const id of pressed) await expect(remind(id.id)).rejects.toThrow("This has been paid for meanwhile.");
  await settle(left, "rejected");
  // The list still has three titles, although a fourth decision was made just before.
  expect(await titles()).toEqual(told);
  for (const id of [left, given]) {
    await expect(rows(boss, "select retry_payment($1::uuid)", [id ?? ""])).rejects.toThrow("paid for meanwhile");
  }
  // Both rejected payments are failed and also settled, which marks them as needing nothing more.
  // The confirmed one isn't marked so. Sorting by status puts "completed" first.
  expect(
    await service("select status, is_settled from payment_transactions where user_id = $1::uuid order by status", [
      payer.id,
    ]),
  ).toEqual([
    { status: "completed", is_settled: false },
    { status: "failed", is_settled: true },
    { status: "failed", is_settled: true },
  ]);
});

it("decides a row of the ledger where its payment stands", async () => {
  const payer = await newPayer();
  await step(payer, ["Trader"]);
  await step(payer, ["Trader", "rejected"]);
  // Both ids are needed: decide_transaction takes the id of the ledger's row, while the refund
  // request further down names the payment.
  const [entry] = await service("select id, payment_id from payment_transactions where user_id = $1::uuid", [payer.id]);
  const decide = async (status: string) =>
    (await rows(boss, "select decide_transaction($1::uuid, $2) as is_done", [entry?.id, status]))[0]?.is_done;
  // The payment is rejected at this point, so there is no money to give back yet.
  await expect(decide("refunded")).rejects.toThrow("once they are confirmed");
  // Approving the ledger's row confirms the payment behind it, as the payer's new tier shows.
  // Changing the row alone would leave them without their plan.
  expect(await decide("success")).toBe(true);
  const tier = "select subscription_tier as tier from profiles where user_id = $1::uuid";
  expect(await service(tier, [payer.id])).toEqual([{ tier: "trader" }]);
  await expect(decide("failed")).rejects.toThrow("It can only be refunded.");
  // False means that the refund isn't done but only asked for. The second call gives the same
  // answer and adds no second request, since a single row of 39 dollars is found below.
  expect([await decide("refunded"), await decide("refunded")]).toEqual([false, false]);
  const asked = "select payment_id, status, amount_paid::int from refund_requests where user_id = $1::uuid";
  expect(await service(asked, [payer.id])).toEqual([
    { payment_id: entry?.payment_id, status: "pending", amount_paid: 39 },
  ]);

  // This row has no payment behind it, so retry_payment and decide_transaction get its own id and
  // can change only the ledger.
  const [other] = await service(
    `insert into payment_transactions (transaction_id, user_id, amount, status) values ('CARD', $1::uuid, 5, 'failed') returning id`,
    [payer.id],
  );
  const status = async () =>
    (await service("select status, retry_count from payment_transactions where id = $1::uuid", [other?.id]))[0];
  await rows(boss, "select retry_payment($1::uuid)", [other?.id]);
  expect(await status()).toEqual({ status: "pending", retry_count: 1 });
  await rows(boss, "select decide_transaction($1::uuid, 'success')", [other?.id]);
  // A row without a payment ends as "success", whereas one that follows a confirmed crypto payment
  // reads "completed".
  expect(await status()).toMatchObject({ status: "success" });
});

it("gives something for each transfer of a payer, and for none of them twice", async () => {
  const payer = await newPayer();
  const pay = async (hash: string) => {
    const [made] = await service(
      `insert into crypto_payments (user_id, plan, amount, crypto_type, transaction_hash)
       values ($1::uuid, 'Pro', 89, 'USDT_TRC20', $2) returning id`,
      [payer.id, hash],
    );
    return made?.id as string;
  };
  const settle = (id: string, status: string) =>
    rows(boss, "update crypto_payments set status = $2 where id = $1::uuid", [id, status]);
  // Finds the ledger's row by its payment, so that the tests can name payments throughout. The
  // result is undefined if no row is found.
  const decide = async (id: string, status: string) =>
    (
      await rows(
        boss,
        "select decide_transaction(id, $2) as is_done from payment_transactions where payment_id = $1::uuid",
        [id, status],
      )
    )[0]?.is_done;
  // The elements are awaited from left to right, so both payments exist before either is decided.
  const [first, second] = [await pay("one"), await pay("two")];
  await settle(first, "confirmed");
  await settle(second, "rejected");
  const told = "select title from notifications where user_id = $1::uuid order by created_at desc limit 1";
  // Both payments began before the first was confirmed, yet the second stays on the list. It names
  // a transfer of its own, "two", unlike the left-over payments without a hash in the test before
  // last.
  expect([await service(told, [payer.id]), await followed(payer)]).toEqual([
    [{ title: "Payment Rejected" }],
    ["89 pending"],
  ]);
  const remind = rows(boss, "select remind_of_payment($1::uuid, 'Please pay')", [second]);
  await expect(remind).rejects.toThrow("paid for meanwhile");

  // The payer has named the transfer in a new payment, and staff still see the old one.
  const again = await pay("two");
  // Two payments now name the transfer "two". Approving the old one as well would let one transfer
  // count twice, so only the new one can go on.
  await expect(decide(second, "success")).rejects.toThrow("paid for meanwhile");
  await settle(again, "confirmed");
  await expect(rows(boss, "select retry_payment($1::uuid)", [second])).rejects.toThrow("paid for meanwhile");
  const owed = "select payment_id from refund_requests where user_id = $1::uuid";
  // Nobody has asked for a refund here. Confirming a second Pro payment makes the request by
  // itself, for the new payment and not for the old one, and the entry of 89 counts as recovered.
  expect([await service(owed, [payer.id]), await followed(payer)]).toEqual([[{ payment_id: again }], ["89 recovered"]]);

  // The request exists already, so this answers false and the refund still waits to be paid.
  expect(await decide(again, "refunded")).toBe(false);
  await service("update refund_requests set status = 'paid' where payment_id = $1::uuid", [again]);
  // Once the request is marked as paid, the same call is an error instead of false, so the money
  // can't go out a second time.
  await expect(decide(again, "refunded")).rejects.toThrow("This money was given back.");
});

it("tries a payment again that only the list of failed ones knows, and reminds its payer", async () => {
  const payer = await newPayer();
  // There is neither a payment nor a ledger row here, so the functions have to accept the id of
  // the recovery row itself.
  const [item] = await service("insert into payment_recovery (user_id, amount) values ($1::uuid, 25) returning id", [
    payer.id,
  ]);
  // The second retry isn't refused, unlike that of a crypto payment which is pending again. Each
  // one adds to recovery_attempts, which ends at 2.
  for (const _ of ["first", "second"]) await rows(boss, "select retry_payment($1::uuid)", [item?.id]);
  await rows(boss, "select remind_of_payment($1::uuid, 'Please pay')", [item?.id]);
  // The join gives one row for each notice to the payer. A single row therefore also proves that
  // the two retries sent none.
  expect(
    await service(
      `select r.status, recovery_method, recovery_attempts, last_attempt_at is not null as is_dated, title
       from payment_recovery r join notifications using (user_id) where user_id = $1::uuid`,
      [payer.id],
    ),
  ).toEqual([
    {
      status: "retrying",
      recovery_method: "auto_retry",
      recovery_attempts: 2,
      is_dated: true,
      title: "Payment Reminder",
    },
  ]);
});

it("asks for the right to payments wherever somebody decides what a follower pays a provider", async () => {
  const payer = await newPayer();
  const { clerk } = await signUp(db, "clerk");
  const [member] = await service("insert into staff_members (user_id) values ($1::uuid) returning id", [clerk.id]);
  // Clears the whole permission table before it adds one module, so the clerk holds exactly one
  // right at a time and the second call takes the first right away.
  const hold = (module: string) =>
    service(
      `with earlier as (delete from staff_permissions) insert into staff_permissions (staff_id, module, can_view, can_edit)
       values ($1::uuid, $2, true, true)`,
      [member?.id, module],
    );
  // The provider needs no account here: only the payment to them and the rights of the clerk
  // matter.
  const [paid] = await service(
    `with provider as (insert into providers (name) values ('Pia') returning id)
     insert into provider_subscription_payments (user_id, provider_id, plan, amount, crypto_type)
     select $1::uuid, id, 'monthly', 29, 'BTC' from provider returning id`,
    [payer.id],
  );
  // Reads the table without a filter, as does the update below. This holds while the test runs
  // before those that add more payments to providers.
  const status = async () => (await service("select status from provider_subscription_payments"))[0]?.status;
  await service("update provider_subscription_payments set status = 'payment_rejected'");
  await step(payer, ["Pro"]);
  await step(payer, ["Pro", "rejected"]);
  const entries = await service("select id, payment_id from payment_transactions where user_id = $1::uuid", [payer.id]);
  // The payer has two ledger rows, one for the plan and one for the provider's subscription.
  // Comparing payment_id tells them apart.
  const own = entries.find(({ payment_id }) => payment_id !== paid?.id);
  const entry = entries.find(({ payment_id }) => payment_id === paid?.id);
  // Approving takes the id of the ledger's row, while retrying and reminding take that of the
  // payment. This is why the calls below switch between the two.
  const approve = (id: string) => rows(clerk, "select decide_transaction($1::uuid, 'success')", [id]);
  const retry = (id: string) => rows(clerk, "select retry_payment($1::uuid)", [id]);
  const remind = (id: string) => rows(clerk, "select remind_of_payment($1::uuid, 'Please pay')", [id]);

  await hold("transactions");
  await expect(approve(entry?.id)).rejects.toMatchObject(refusal);
  for (const ask of [retry, remind]) await expect(ask(paid?.id)).rejects.toMatchObject(refusal);
  expect(await status()).toBe("payment_rejected");
  // The same right suffices for the payer's own plan. The approval comes last, because a payment
  // that is confirmed can be neither reminded of nor retried.
  await remind(own?.payment_id);
  await retry(own?.payment_id);
  await approve(own?.id);

  // This replaces "transactions" instead of adding to it, so "payments" alone must carry all three
  // calls about the provider's payment.
  await hold("payments");
  await remind(paid?.id);
  await retry(paid?.id);
  await approve(entry?.id);
  expect(await status()).toBe("payment_confirmed");
});

it("takes a tip or a subscription that is given back from its provider once, and books it again when that was a mistake", async () => {
  const payer = await newPayer();
  const { pia } = await signUp(db, "pia");
  const [provider] = await service("insert into providers (user_id) values ($1::uuid) returning id", [pia.id]);
  const [stream] = await service(
    "insert into live_streams (provider_id, title) values ($1::uuid, 'Live') returning id",
    [provider?.id],
  );
  // The id of the stream inside the plan's name is what ties the tip to a provider. The plan has
  // no price, so step enters one dollar.
  const tip = `stream_tip_${stream?.id}`;
  await step(payer, [tip]);
  await step(payer, [tip, "confirmed"]);
  for (const plan of ["quarterly", "monthly"]) {
    await service(
      `insert into provider_subscription_payments (user_id, provider_id, plan, amount, crypto_type)
       values ($1::uuid, $2::uuid, $3, 29, 'BTC')`,
      [payer.id, provider?.id, plan],
    );
  }
  await rows(
    boss,
    "update provider_subscription_payments set status = 'payment_confirmed' where provider_id = $1::uuid",
    [provider?.id],
  );
  // A tip has no row among the payments to providers, so its plan is null after the left join and
  // coalesce names it "tip". This lets decide find an entry by a word.
  const entries = await service(
    `select t.id, t.created_at, coalesce(plan, 'tip') as what from payment_transactions t
     left join provider_subscription_payments p on p.id = payment_id where t.user_id = $1::uuid`,
    [payer.id],
  );
  const decide = (what: string, status: string) =>
    rows(boss, "select decide_transaction($1::uuid, $2) as is_done", [
      entries.find((entry) => entry.what === what)?.id,
      status,
    ]);
  // Months are the days until the subscription ends, divided by 30 and rounded, so that longer and
  // shorter calendar months give the same figure.
  const standing = async () =>
    (
      await service(
        `select gross_revenue::int as revenue, payout_balance(p.user_id)::int as balance,
           round(extract(day from expires_at - now()) / 30)::int as months
         from providers p join provider_subscriptions s on s.provider_id = p.id where p.id = $1::uuid`,
        [provider?.id],
      )
    )[0];
  // Revenue is 1 + 29 + 29 = 59. The balance holds only the tip of 1. The quarterly and the
  // monthly subscription give 3 months together, not 4.
  expect(await standing()).toEqual({ revenue: 59, balance: 1, months: 3 });
  // Asked for while the balance is 1, so the request itself is accepted. Whether it is covered is
  // tested again at its approval, after the tip has been given back.
  await service(
    "insert into payout_requests (user_id, amount, crypto_type, wallet_address) values ($1::uuid, 1, 'BTC', 'wallet')",
    [pia.id],
  );

  // Each refund is made twice and answers true both times, but counts once: 59 - 1 - 29 = 29.
  // Counting twice would give -1.
  for (const what of ["tip", "tip", "quarterly", "quarterly"]) {
    expect(await decide(what, "refunded")).toEqual([{ is_done: true }]);
  }
  expect(await standing()).toEqual({ revenue: 29, balance: 0, months: 1 });
  const payOut = "update payout_requests set status = 'approved' where user_id = $1::uuid";
  await expect(rows(boss, payOut, [pia.id])).rejects.toThrow("above the balance");
  // With the last subscription gone, revenue and remaining time both fall to 0.
  await decide("monthly", "refunded");
  expect(await standing()).toEqual({ revenue: 0, balance: 0, months: 0 });
  await expect(decide("tip", "failed")).rejects.toThrow("given back");
  expect(await followed(payer)).toEqual([]);
  // The rows keep their id and created_at, so a refund changes an entry and doesn't move it to
  // another date. The order of the rows is left open.
  expect(
    await service("select id, created_at, status from payment_transactions where user_id = $1::uuid", [payer.id]),
  ).toEqual(expect.arrayContaining(entries.map(({ id, created_at }) => ({ id, created_at, status: "refunded" }))));

  await decide("tip", "success");
  await decide("monthly", "success");
  // Only the tip and the monthly subscription are booked again: 1 + 29 = 30, with one month left
  // and the tip back in the balance.
  expect(await standing()).toEqual({ revenue: 30, balance: 1, months: 1 });
});

it("takes a transfer for one subscription to a provider, or for one plan", async () => {
  const [payer, thief] = [await newPayer(), await newPayer()];
  const [provider] = await service("insert into providers (name) values ('Pat') returning id");
  // Enters the payment at once but returns a function that confirms it. Both people can thus name
  // the same transfer before either payment is decided.
  const subscribe = async ({ id }: Person, hash: string) => {
    const [made] = await service(
      `insert into provider_subscription_payments (user_id, provider_id, plan, amount, crypto_type, transaction_hash)
       values ($1::uuid, $2::uuid, 'monthly', 29, 'BTC', $3) returning id`,
      [id, provider?.id, hash],
    );
    return () =>
      rows(boss, "update provider_subscription_payments set status = 'payment_confirmed' where id = $1::uuid", [
        made?.id,
      ]);
  };
  const [paid, stolen] = [await subscribe(payer, "subscribed"), await subscribe(thief, "subscribed")];
  await paid();
  await expect(stolen()).rejects.toThrow("Another payment was made with this transfer.");
  // Naming a used transfer is accepted when the payment is entered. The refusal comes with the
  // confirmation, and it also holds between the two tables of payments.
  await service(
    `insert into crypto_payments (user_id, plan, amount, crypto_type, transaction_hash)
     values ($1::uuid, 'Pro', 89, 'BTC', 'subscribed')`,
    [thief.id],
  );
  await expect(step(thief, ["Pro", "confirmed"])).rejects.toThrow("Another payment was made with this transfer.");
});

// For a plan with a price the amount in coins is ignored: 0.0137 BTC for "PRO annual" is entered
// as 890. A tip has no price, so its 12.5 is taken as dollars as it stands.
it.each([
  ["PRO annual", "0.0137", "BTC", 890],
  ["Elite yearly", "1990", "USDT_TRC20", 1990],
  ["yearly", "390", "USDC", 390],
  ["Trader", "0.0156", "ETH", 39],
  ["stream_tip_x", "12.5", "BTC", 12.5],
])("enters %s for %s %s as dollars", async (plan, amount, coin, dollars) => {
  const payer = await newPayer();
  await service(
    "insert into crypto_payments (user_id, plan, amount, crypto_type) values ($1::uuid, $2, $3::numeric, $4)",
    [payer.id, plan, amount, coin],
  );
  // The plan is passed whole, not split at its blank, since "PRO annual" must match the name that
  // was entered.
  await step(payer, [plan, "confirmed"]);
  expect(
    await service("select amount::float8, currency from payment_transactions where user_id = $1::uuid", [payer.id]),
  ).toEqual([{ amount: dollars, currency: "USD" }]);
});

it("has a refund in the month in which it was paid, whenever it was asked for", async () => {
  const { id } = await newPayer();
  // The fixed date lies in the past, so the date of the request and that of the payment can't be
  // confused.
  await service(
    "insert into refund_requests (user_id, subscription_tier, reason, created_at) values ($1::uuid, 'pro', 'Not for me', '2026-01-31')",
    [id],
  );
  const refund =
    "select r.created_at from payment_refunds r join refund_requests q on q.id = request_id where user_id = $1::uuid";
  // Until it is paid, the refund carries the date of the request.
  expect(await service(refund, [id])).toEqual([{ created_at: new Date("2026-01-31T00:00:00Z") }]);
  // The request is approved first and then paid, in two updates, as staff would do it.
  for (const status of ["approved", "paid"]) {
    await rows(boss, "update refund_requests set status = $2 where user_id = $1::uuid", [id, status]);
  }
  const [paid] = await service(refund, [id]);
  // The date has moved from January to the moment of payment. A minute is allowed for the time
  // that the test itself takes.
  expect(Date.now() - paid?.created_at.getTime()).toBeLessThan(60_000);
});
