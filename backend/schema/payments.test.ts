/*
 * Checks what the database does by itself when payments are confirmed and refunds are decided: the
 * plan and its end, the referrer's reward, the transaction entered and the notices. A test makes a
 * payer whom the friend referred, adds payments with pay, and has the editor, an admin, change
 * their status through decide; buy, askBack and refund chain these steps. Results are mostly read
 * back as the service. The database, the editor and the friend are shared, while each test makes
 * payers of its own, so plans and rewards don't mix. A price changed by one test would still reach
 * the next.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from "vitest";
import { settleDueDates } from "../engine/due-dates";
import type { Database } from "../server/database";
import { fixPrices, openSchema, type Person, signUp } from "./test-database";

let db: Database;
let editor: Person;
let friend: Person;

beforeAll(async () => {
  db = await openSchema();
  ({ editor, friend } = await signUp(db, "editor", "friend"));
  await db.service((sql) => sql("insert into user_roles (user_id, role) values ($1::uuid, 'admin')", [editor.id]));
});
afterAll(() => db.close());

/**
 * Runs as the service and not as a user, so that tests can prepare and read anybody's rows. Values
 * are passed as strings, hence the casts in the statements.
 */
const rows = (statement: string, ...values: string[]) => db.service((sql) => sql(statement, values));

/**
 * Counts on through the whole file, because payers stay in the shared database: payer-0, payer-1
 * and so on.
 */
let made = 0;
/** Somebody whom the friend has invited. */
async function newPayer(): Promise<Person> {
  const name = `payer-${made++}`;
  const payer = (await signUp(db, name))[name] as Person;
  // The reward is kept in this row, so it has to exist before a payment is confirmed.
  await rows("insert into referrals (referrer_id, referred_id) values ($1::uuid, $2::uuid)", friend.id, payer.id);
  return payer;
}

/**
 * Adds a payment that still waits for its confirmation, at the price in force now. Where
 * plan_price gives null the amount is 890; the year of Pro counts on that sum, since its reward is
 * expected to be 89.
 */
const pay = async ({ id }: Person, plan: string) =>
  (
    await rows(
      `insert into crypto_payments (user_id, plan, amount, crypto_type)
       values ($1::uuid, $2, coalesce(plan_price($2, 'USD'), 890), 'USDT_TRC20') returning id`,
      id,
      plan,
    )
  )[0]?.id as string;

/**
 * Runs as the editor, so the rules for a signed-in admin apply, unlike in rows. The table name is
 * pasted in because PostgreSQL takes parameters for values only.
 */
const decide = (table: string, id: string, status: string) =>
  db.as(editor, (sql) => sql(`update ${table} set status = $1 where id = $2::uuid`, [status, id]));

/**
 * For a plan without an end is_running is null, not true, since a comparison with null gives null.
 */
const planOf = async ({ id }: Person) =>
  (
    await rows(
      `select subscription_tier as tier, max_providers as providers, subscription_expiry > now() as is_running
       from profiles where user_id = $1::uuid`,
      id,
    )
  )[0];

const rewardFor = async ({ id }: Person) =>
  (await rows("select status, reward_amount::float8 as reward from referrals where referred_id = $1::uuid", id))[0];

const lastNotice = async ({ id }: Person) =>
  (
    await rows("select title, message from notifications where user_id = $1::uuid order by created_at desc limit 1", id)
  )[0];

it.each([
  { paid: "Trader", until: "now() + interval '1 day'", tier: "elite" },
  { paid: "Pro", until: "null", tier: "elite" },
  { paid: "Elite", until: "now() + interval '1 day'", tier: "elite" },
  { paid: "Trader", until: "now() - interval '1 day'", tier: "trader" },
])("gives $tier to who pays for $paid while Elite runs until $until", async ({ paid, until, tier }) => {
  const payer = await newPayer();
  // Entered before Elite is bought but confirmed after it, so that the plan running at the
  // confirmation decides.
  const waiting = await pay(payer, paid);
  const dearer = await buy(payer, "Elite");
  await rows(`update profiles set subscription_expiry = ${until} where user_id = $1::uuid`, payer.id);
  // The Elite payment must not outlast the plan. PostgreSQL's least skips null, so for an Elite
  // without an end paid_until keeps its value.
  await rows(`update crypto_payments set paid_until = least(paid_until, ${until}) where id = $1::uuid`, dearer);
  await decide("crypto_payments", waiting, "confirmed");
  expect(await planOf(payer)).toMatchObject({ tier });

  const price = { Trader: 39, Pro: 89, Elite: 199 }[paid] ?? 0;
  // The money goes back when the payer doesn't end up with the plan just paid for, as with Trader
  // while Elite runs. A second Elite is kept.
  const isReturned = tier !== paid.toLowerCase();
  const asked = "select payment_id, status, amount_paid::int as amount from refund_requests where user_id = $1::uuid";
  expect(await rows(asked, payer.id)).toEqual(
    isReturned ? [{ payment_id: waiting, status: "pending", amount: price }] : [],
  );
  // A payment that is to be returned earns nothing beyond the 19.9 for Elite. A second Elite makes
  // 19.9 + 199 / 10 = 39.8, and Trader after the end of Elite 19.9 + 3.9 = 23.8.
  expect((await rewardFor(payer))?.reward).toBeCloseTo(isReturned ? 19.9 : 19.9 + price / 10);
  if (isReturned) {
    expect(await lastNotice(payer)).toEqual({
      title: "Your Elite plan goes on",
      message: `Your payment for ${paid} has arrived, and changes nothing while Elite runs. Support returns the $${price}.`,
    });
  }
});

it("enters what was paid, whatever the plan costs when it is confirmed", async () => {
  const payer = await newPayer();
  const waiting = await pay(payer, "Trader");
  await fixPrices(db, 49);
  await decide("crypto_payments", waiting, "confirmed");
  // Comes before the check, so that a failure can't leave the price of 49 to later tests, which
  // count on 39.
  await fixPrices(db);
  expect(await rows("select amount::int from payment_transactions where user_id = $1::uuid", payer.id)).toEqual([
    { amount: 39 },
  ]);
});

/**
 * Counts months in the database and writes the day in UTC, as termOf does, so the two texts can be
 * compared whatever the time zone of the machine.
 */
const dayOf = (months: number) =>
  rows("select to_char(months_after(now(), $1::int) at time zone 'UTC', 'YYYY-MM-DD') as day", String(months)).then(
    ([found]) => found?.day,
  );

/** Somebody's plan and its last day. */
const termOf = async ({ id }: Person) => {
  const [plan] = await rows(
    `select running_plan(subscription_tier, subscription_expiry) as tier,
       to_char(subscription_expiry at time zone 'UTC', 'YYYY-MM-DD') as day from profiles where user_id = $1::uuid`,
    id,
  );
  // An end of null reads as "until null", which still compares well with the same plan later on.
  return plan?.tier === "free" ? "free" : `${plan?.tier} until ${plan?.day}`;
};

const buy = async (payer: Person, plan: string) => {
  const id = await pay(payer, plan);
  await decide("crypto_payments", id, "confirmed");
  return id;
};

/**
 * The insert runs as the payer, so a refusal by the database rejects here, where tests can expect
 * it. The id is then read as the service, newest first, because one payment can have several
 * requests. The tier sent is 'pro' whatever was bought.
 */
const askBack = async (payer: Person, payment: string) => {
  await db.as(payer, (sql) =>
    sql(
      `insert into refund_requests (user_id, payment_id, subscription_tier, reason)
       values ($1::uuid, $2::uuid, 'pro', 'Not for me')`,
      [payer.id, payment],
    ),
  );
  const [request] = await rows(
    "select id from refund_requests where payment_id = $1::uuid order by created_at desc",
    payment,
  );
  return request?.id as string;
};

const refund = async (payer: Person, payment: string) => {
  const request = await askBack(payer, payment);
  await decide("refund_requests", request, "approved");
  await decide("refund_requests", request, "paid");
};

/** Lets somebody's plan end in a moment, and the engine look after it. */
const letPlanEnd = async ({ id }: Person) => {
  // Finds the payment behind the present end by comparing paid_until with subscription_expiry, and
  // moves both to the same moment, so that they still agree. Where no payment matches, nothing is
  // updated.
  await rows(
    `with soon as (
       update crypto_payments p set paid_until = now() + interval '50 ms' from profiles f
       where p.user_id = f.user_id and f.user_id = $1::uuid and paid_until = subscription_expiry returning p.user_id, paid_until
     )
     update profiles p set subscription_expiry = paid_until from soon where p.user_id = soon.user_id`,
    id,
  );
  // The 60 ms outlast the 50 ms set above, so the end has passed when the engine looks.
  await rows("select pg_sleep(0.06)");
  await settleDueDates(db, new Date().toISOString());
};

describe("a year of Pro", () => {
  let payer: Person;
  let year: string;
  let untilThen: string;
  beforeEach(async () => {
    payer = await newPayer();
    year = await buy(payer, "Pro (Annual)");
    untilThen = `pro until ${await dayOf(12)}`;
  });

  it("earns its referrer a tenth, and comes back when a month of Elite is over", async () => {
    expect((await rewardFor(payer))?.reward).toBeCloseTo(89);
    // Elite shows its own month while the year of Pro runs on beneath it. The year isn't paused:
    // it still ends twelve months after it was bought, not thirteen.
    await buy(payer, "Elite");
    expect(await termOf(payer)).toBe(`elite until ${await dayOf(1)}`);
    await letPlanEnd(payer);
    expect(await termOf(payer)).toBe(untilThen);
    expect(await lastNotice(payer)).toEqual({
      title: "Your Elite plan has ended",
      message: expect.stringMatching(/^Your Pro plan goes on until \w+ \d+, \d{4}\.$/),
    });
    // The end on show is now that of the year, so this second call ends the Pro payment, and no
    // plan is left to return to.
    await letPlanEnd(payer);
    expect(await termOf(payer)).toBe("free");
    expect(await lastNotice(payer)).toMatchObject({ title: "Your Pro plan has ended" });
  });

  it("outlives the refund of another payment, and not its own", async () => {
    const month = await buy(payer, "Elite");
    await refund(payer, month);
    expect(await termOf(payer)).toBe(untilThen);
    await buy(payer, "Elite");
    // This time the refunded plan isn't the one on show. Elite stays, but nothing lies beneath it
    // when it ends.
    await refund(payer, year);
    expect(await termOf(payer)).toBe(`elite until ${await dayOf(1)}`);
    await letPlanEnd(payer);
    expect(await termOf(payer)).toBe("free");
  });

  it.each(["Pro", "Pro (Annual)"])("gives %s back, which would change nothing on this day", async (plan) => {
    // Payments for one tier run side by side, not one after the other: a second year also ends
    // twelve months from today, and a month ends sooner. The payer gains nothing, and may ask for
    // the money.
    const again = await buy(payer, plan);
    expect(await termOf(payer)).toBe(untilThen);
    expect(await askBack(payer, again)).toBeTruthy();
  });

  it("ends with every other plan when its payer or staff cancel", async () => {
    await buy(payer, "Elite");
    const told = await lastNotice(payer);
    // A payer who sets the end to now gives up the year of Pro beneath Elite too. No notice
    // follows: the last one is still the one read before.
    await db.as(payer, (sql) =>
      sql("update profiles set subscription_expiry = now() where user_id = $1::uuid", [payer.id]),
    );
    await settleDueDates(db, new Date().toISOString());
    expect([await termOf(payer), await lastNotice(payer)]).toEqual(["free", told]);

    await buy(payer, "Trader");
    // The cancelled year doesn't come back with a new payment, or the tier would be pro here.
    expect(await termOf(payer)).toBe(`trader until ${await dayOf(1)}`);
    await buy(payer, "Elite");
    // The clock of this device is a little ahead.
    await db.as(editor, (sql) =>
      sql("update profiles set subscription_expiry = now() + interval '50 ms' where user_id = $1::uuid", [payer.id]),
    );
    // The end set by staff lay 50 ms ahead, so it has to pass before the engine runs. Trader, paid
    // for beneath Elite, ends along with it, and this time a notice tells the payer.
    await rows("select pg_sleep(0.06)");
    await settleDueDates(db, new Date().toISOString());
    expect([await termOf(payer), await lastNotice(payer)]).toMatchObject([
      "free",
      { title: "Your Elite plan has ended" },
    ]);
  });
});

it.each([
  ["without an end", "null"],
  ["for 60 days", "now() + interval '60 days'"],
])("keeps a plan that was given by hand %s while a dearer one runs, and after it", async (_, until) => {
  const payer = await newPayer();
  const year = await buy(payer, "Pro (Annual)");
  await buy(payer, "Elite");
  // With the year refunded and Elite run out, the payer is back on the free plan, so the plan
  // given next rests on no payment.
  await refund(payer, year);
  await letPlanEnd(payer);
  await rows(
    `update profiles set subscription_tier = 'pro', subscription_expiry = ${until} where user_id = $1::uuid`,
    payer.id,
  );
  const given = await termOf(payer);
  const month = await buy(payer, "Elite");
  // Elite covers the given plan twice and goes in two ways, first by a refund, then by running
  // out. The same plan and day must return both times; 60 days outlast the month of Elite.
  await refund(payer, month);
  expect(await termOf(payer)).toBe(given);
  await buy(payer, "Elite");
  await letPlanEnd(payer);
  expect(await termOf(payer)).toBe(given);
  expect(await lastNotice(payer)).toMatchObject({ message: expect.stringMatching(/^Your Pro plan goes on\b/) });
});

it("leaves a week that staff have added to a paid plan when the plan is given back", async () => {
  const payer = await newPayer();
  const [first, second] = [await buy(payer, "Pro"), await buy(payer, "Pro (Annual)")];
  const add = "subscription_expiry = subscription_expiry + interval '7 days'";
  await db.as(editor, (sql) => sql(`update profiles set ${add} where user_id = $1::uuid`, [payer.id]));
  // Tells how many days the plan runs beyond a date that many months from now. Rounding swallows
  // the time the test takes: 7 days less two seconds still give 7.
  const daysAfter = async (months: number) =>
    (
      await rows(
        `select round(extract(epoch from subscription_expiry - months_after(now(), $2::int)) / 86400)::int as days
         from profiles where user_id = $1::uuid`,
        payer.id,
        String(months),
      )
    )[0]?.days;
  expect(await daysAfter(12)).toBe(7);
  // The week moves along with each refund: 12 months and 7 days become 1 month and 7 days, and
  // then 7 days from now with no payment left.
  await refund(payer, second);
  expect(await daysAfter(1)).toBe(7);
  await refund(payer, first);
  expect(await daysAfter(0)).toBe(7);
});

it("gives each payment back once, the one that was named", async () => {
  const payer = await newPayer();
  const [small, large] = [await buy(payer, "Trader"), await buy(payer, "Pro (Annual)")];
  const first = await askBack(payer, small);
  const seen = "select payment_id, amount_paid::int as amount, status, admin_note from readable.refund_requests";
  await rows("update refund_requests set admin_note = 'A regular' where id = $1::uuid", first);
  // The payer sees the request but null for the note that staff keep, and the friend gets no row.
  expect(await db.as(payer, (sql) => sql(seen))).toEqual([
    { payment_id: small, amount: 39, status: "pending", admin_note: null },
  ]);
  expect(await db.as(friend, (sql) => sql(seen))).toEqual([]);
  await expect(askBack(friend, large)).rejects.toThrow("can't be refunded");

  // A second request is accepted while the first is pending. Approving it rejects the first, and
  // from then on a further one is refused.
  const second = await askBack(payer, small);
  await decide("refund_requests", second, "approved");
  expect(await rows("select status from refund_requests where id = $1::uuid", first)).toEqual([{ status: "rejected" }]);
  expect(await lastNotice(payer)).toMatchObject({ title: "Refund approved" });
  await expect(askBack(payer, small)).rejects.toThrow("already asked");

  // An earlier version let staff approve them both.
  await db.run(`alter table refund_requests disable trigger user;
    update refund_requests set status = 'approved' where id = '${first}';
    alter table refund_requests enable trigger user`);
  // Both requests stand approved here, because the triggers were off while the first was set back.
  await decide("refund_requests", second, "paid");
  expect(await decide("refund_requests", first, "paid")).toEqual([]);
  expect(await lastNotice(payer)).toMatchObject({ title: "Refund sent" });
});

it("takes the reward for a payment back once it is refunded, and tells who had earned it", async () => {
  const payer = await newPayer();
  // Hides the shared refund inside this test. It names no payment and sends the wrong tier, so the
  // database has to settle on the latest payment, the one for Pro.
  const refund = async () => {
    await db.as(payer, (sql) =>
      // The request comes from a window that still shows the plan before.
      sql(
        "insert into refund_requests (user_id, subscription_tier, reason) values ($1::uuid, 'trader', 'Not for me')",
        [payer.id],
      ),
    );
    const [request] = await rows(
      "select id, subscription_tier from refund_requests where user_id = $1::uuid and status = 'pending'",
      payer.id,
    );
    expect(request?.subscription_tier).toBe("pro");
    await decide("refund_requests", request?.id, "approved");
    // Read between the two decisions, because the reward goes only when the money does: 3.9 + 8.9
    // = 12.8 once approved, 3.9 once paid.
    const approved = await rewardFor(payer);
    await decide("refund_requests", request?.id, "paid");
    return [approved, await rewardFor(payer)];
  };
  await decide("crypto_payments", await pay(payer, "Trader"), "confirmed");
  await decide("crypto_payments", await pay(payer, "Pro"), "confirmed");
  expect(await lastNotice(friend)).toMatchObject({ message: expect.stringContaining("You earned $8.90:") });
  expect(await refund()).toEqual([
    { status: "converted", reward: 12.8 },
    { status: "converted", reward: 3.9 },
  ]);
  expect(await lastNotice(friend)).toMatchObject({ message: expect.stringContaining("your reward of $8.90 went") });

  const other = await newPayer();
  await decide("crypto_payments", await pay(other, "Pro"), "confirmed");
  await rows(
    `insert into refund_requests (user_id, payment_id, subscription_tier, reason)
     select user_id, id, 'pro', 'Not for me' from crypto_payments where user_id = $1::uuid`,
    other.id,
  );
  // The service goes from pending straight to paid, and the reward is taken back all the same.
  // Without another payment it becomes null, not 0, and the referral is no longer converted but
  // completed.
  await rows("update refund_requests set status = 'paid' where user_id = $1::uuid", other.id);
  expect(await rewardFor(other)).toEqual({ status: "completed", reward: null });
});
