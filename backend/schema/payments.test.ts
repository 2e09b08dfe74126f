import { afterAll, beforeAll, expect, it } from "vitest";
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

const rows = (statement: string, ...values: string[]) => db.service((sql) => sql(statement, values));

let made = 0;
/** Somebody whom the friend has invited. */
async function newPayer(): Promise<Person> {
  const name = `payer-${made++}`;
  const payer = (await signUp(db, name))[name] as Person;
  await rows("insert into referrals (referrer_id, referred_id) values ($1::uuid, $2::uuid)", friend.id, payer.id);
  return payer;
}

const pay = async ({ id }: Person, plan: string) =>
  (
    await rows(
      `insert into crypto_payments (user_id, plan, amount, crypto_type)
       values ($1::uuid, $2, coalesce(plan_price($2, 'USD'), 890), 'USDT_TRC20') returning id`,
      id,
      plan,
    )
  )[0]?.id as string;

const decide = (table: string, id: string, status: string) =>
  db.as(editor, (sql) => sql(`update ${table} set status = $1 where id = $2::uuid`, [status, id]));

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
  const waiting = await pay(payer, paid);
  await decide("crypto_payments", await pay(payer, "Elite"), "confirmed");
  await rows(`update profiles set subscription_expiry = ${until} where user_id = $1::uuid`, payer.id);
  await decide("crypto_payments", waiting, "confirmed");
  expect(await planOf(payer)).toMatchObject({ tier });

  const price = { Trader: 39, Pro: 89, Elite: 199 }[paid] ?? 0;
  const isReturned = tier !== paid.toLowerCase();
  const asked = "select payment_id, status, amount_paid::int as amount from refund_requests where user_id = $1::uuid";
  expect(await rows(asked, payer.id)).toEqual(
    isReturned ? [{ payment_id: waiting, status: "pending", amount: price }] : [],
  );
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
  await fixPrices(db);
  expect(await rows("select amount::int from payment_transactions where user_id = $1::uuid", payer.id)).toEqual([
    { amount: 39 },
  ]);
});

it("leaves a paid year as long as it is when a month of the same plan is paid", async () => {
  const payer = await newPayer();
  const expiry = async () =>
    (await rows("select subscription_expiry::text as at from profiles where user_id = $1::uuid", payer.id))[0]?.at;
  await decide("crypto_payments", await pay(payer, "Pro (Annual)"), "confirmed");
  const year = await expiry();
  await decide("crypto_payments", await pay(payer, "Pro"), "confirmed");
  expect(await expiry()).toBe(year);
});

it("takes the reward for a payment back once it is refunded, and tells who had earned it", async () => {
  const payer = await newPayer();
  const refund = async () => {
    await db.as(payer, (sql) =>
      // An older window still shows the plan before.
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
  await rows("update refund_requests set status = 'paid' where user_id = $1::uuid", other.id);
  expect(await rewardFor(other)).toEqual({ status: "completed", reward: null });
});
