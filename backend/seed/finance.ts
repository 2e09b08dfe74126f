/*
 * Adds the money side of the sample data: subscription payments with the providers' revenue, a
 * ledger of other payments, and disputes with the gateways. The subscription part reads
 * subscriptions, provider prices and stream tips from the database, so those must be stored before
 * it runs. It first adds the undecided payments, then derives the confirmed ones from the
 * subscriptions, and at last sums up what was confirmed. Ledger and disputes use the plan prices
 * and touch none of those tables.
 */
import type { Filling } from "./filling";
import { regulars, user } from "./people";
import { providerId } from "./providers";
import { randomFor } from "./random";
import { idOf } from "./sample-ids";

const wallet = "TExampleOnlyDoNotSend00000000000000";

type Payment = [follower: string, provider: string, plan: string, amount: number, status: string, daysAgo: number];

/** Payments that staff still have to look at, and some without a transfer that they refused. One of those was paid for later. */
const undecided: Payment[] = [
  ["follower", "northline", "monthly", 29, "payment_pending", 0.1],
  ["laurent", "havlik", "quarterly", 105, "payment_pending", 0.7],
  ["oconnell", "tallis", "monthly", 25, "payment_pending", 1.4],
  ["jansen", "kessler", "monthly", 59, "payment_rejected", 12],
  ["eriksen", "okafor", "monthly", 49, "payment_rejected", 3],
  ["chowdhury", "vosloo", "monthly", 15, "payment_rejected", 43],
];

/** Every subscription was paid month by month; a provider's revenue is what was confirmed, tips included. */
async function addSubscriptionPayments({ ago, insert, sql }: Filling) {
  // The fields that payments with a transfer share. The hash is derived from the name: a UUID
  // without its dashes has 32 hex digits, and twice that makes the 64 of a transaction hash. Two
  // payments with the same name would get the same hash, so the name must tell them apart.
  const transfer = (user_id: string, provider_id: string, name: string) => ({
    user_id,
    provider_id,
    crypto_type: "USDT_TRC20",
    wallet_address: wallet,
    transaction_hash: idOf(`hash/${name}`).replaceAll("-", "").repeat(2),
  });
  // The spread for rejected payments must stay behind `transfer`, because it overwrites the hash
  // with null. Null is sent as a value, while the undefined proof and notes are left out. For
  // other states the spread of `false` adds nothing.
  await insert(
    "provider_subscription_payments",
    undecided.map(([follower, provider, plan, amount, status, days]) => ({
      ...transfer(user(follower), providerId(provider), `${follower}/${provider}`),
      ...(status === "payment_rejected" && { transaction_hash: null, rejection_reason: "No transfer was named." }),
      plan,
      amount,
      status,
      payment_proof_url: follower === "laurent" ? "https://files.example.test/transfer.png" : undefined,
      admin_notes: follower === "laurent" ? "The amount is right, the hash isn't on the chain yet." : undefined,
      created_at: ago(days),
      updated_at: ago(days),
    })),
  );
  // Staff have taken up this rejected payment again.
  await sql(
    `update provider_subscription_payments set status = 'payment_pending', rejection_reason = null
     where user_id = ($1::text)::uuid`,
    [user("eriksen")],
  );
  // Gives one row per started period of 30 days, with the start itself included: a subscription
  // begun 65 days ago yields payments 65, 35 and 5 days back. The status isn't checked, so
  // cancelled subscriptions are billed up to the start time as well.
  const paid = await sql(
    `select s.user_id, s.provider_id, p.subscription_price as amount, month
     from provider_subscriptions s join providers p on p.id = s.provider_id,
       generate_series(s.started_at, ($1::text)::timestamptz, interval '30 days') month`,
    [ago(0)],
  );
  // These rows must come after the update above. It selects by user alone and would turn that
  // person's confirmed payments back to pending. The month in the name gives every period its own
  // hash.
  await insert(
    "provider_subscription_payments",
    paid.map(({ user_id, provider_id, amount, month }) => ({
      ...transfer(user_id, provider_id, `${user_id}/${provider_id}/${month.toISOString()}`),
      plan: "monthly",
      amount,
      status: "payment_confirmed",
      confirmed_at: month,
      created_at: month,
      updated_at: month,
    })),
  );
  // Two separate sums are added, because joining payments and tips in one query would multiply the
  // amounts. Each needs its own coalesce: a provider without tips would otherwise get null for the
  // whole revenue.
  await sql(`
    update providers p set gross_revenue = (
      select coalesce(sum(amount), 0) from provider_subscription_payments where provider_id = p.id and status = 'payment_confirmed'
    ) + (
      select coalesce(sum(c.amount), 0) from crypto_payments c join live_streams s on c.plan = 'stream_tip_' || s.id
      where s.provider_id = p.id and c.status = 'confirmed')`);
}

/** Payments by card and the like, which stand in the ledger alone: more each month, and one in ten fails. */
async function addLedger({ ago, insert, prices }: Filling) {
  const { trader, pro, elite } = prices;
  const random = randomFor("ledger");
  const count = 60;
  await insert(
    "payment_transactions",
    Array.from({ length: count }, (_, at) => {
      const payer = random.pick(regulars);
      // Twenty entries, so that each stands for 5%: 14 completed, 2 success, 2 failed, 1 pending
      // and 1 refunded.
      const status = random.pick([
        ...Array(14).fill("completed"),
        "success",
        "success",
        "failed",
        "failed",
        "pending",
        "refunded",
      ]);
      const risk = random.pick(["low", "low", "low", "low", "medium", "high"]);
      // The square root crowds the payments towards the present. Index 0 lies about 154 days back
      // and index 59 about 0.7; 19 of the 60 fall into the last 30 days, 16 into the 30 before.
      // The added half keeps the first off the full 170 days and the last off the start time
      // itself.
      const time = ago(170 * (1 - Math.sqrt((at + 0.5) / count)));
      return {
        transaction_id: `VN-${String(10_400 + at * 7)}`,
        user_id: payer.id,
        user_name: payer.name,
        amount: random.pick([29, trader.usd, trader.usd, 49, pro.usd, pro.usd, elite.usd]),
        status,
        payment_method: random.pick(["stripe", "stripe", "paypal"]),
        risk_level: risk,
        risk_reason: risk === "high" ? "New account, third try within ten minutes" : undefined,
        retry_count: status === "failed" ? random.whole(0, 3) : 0,
        failure_reason:
          status === "failed" ? random.pick(["Insufficient funds", "Card expired", "Card declined"]) : undefined,
        created_at: time,
        updated_at: time,
      };
    }),
  );
}

async function addAftermath({ ago, insert, prices }: Filling) {
  // The amounts follow the plan prices, so they stay in step when those change.
  await insert("payment_disputes", [
    { amount: prices.elite.usd, priority: "high", created_at: ago(2) },
    { amount: prices.trader.usd, priority: "low", created_at: ago(9) },
  ]);
  await insert("payment_gateways", [
    {
      name: "Crypto wallets",
      gateway_type: "crypto",
      status: "active",
      is_default: true,
      supported_cryptos: ["USDT", "BTC", "ETH"],
    },
    { name: "Card payments", gateway_type: "fiat", status: "pending", api_key_hint: "…4f2a" },
  ]);
}

/**
 * The parts run one after the other, but none reads what another one wrote.
 */
export async function addFinance(filling: Filling) {
  await addSubscriptionPayments(filling);
  await addLedger(filling);
  await addAftermath(filling);
}
