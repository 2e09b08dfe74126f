/*
 * Fills the tables for referrals, plan payments, refund requests and account managers with sample
 * rows. The regular payments are computed from each person's tier, joining day and paid days, and
 * stay in memory after the insert, because the refund requests look up their payment in that list
 * through paymentOf. The payments that wait or were refused are written by hand in a second insert
 * and don't enter the list, so a refund request can't refer to them.
 */
import type { Filling } from "./filling";
import { emailOf, everybody, nameOf, user } from "./people";
import { randomFor } from "./random";
import { idOf, sampleIds } from "./sample-ids";

const plans = { trader: "Trader", pro: "Pro", elite: "Elite" };

/** Each running membership was paid month by month; a few payments still wait, or were refused. */
export async function addMemberships({ ago, insert, prices }: Filling) {
  const random = randomFor("plan payments");
  const payments = everybody.flatMap((one) => {
    const { paidFor } = one;
    // An empty array adds nothing to the flatMap result. The check also rules out "free" for the
    // two lookups below, as plans has no such key.
    if (one.tier === "free" || paidFor === null) return [];
    const price = prices[one.tier];
    const plan = plans[one.tier];
    // paidFor is the number of paid days that are left, and a payment covers 30 days. With 19 days
    // left, the latest payment was made 11 days ago.
    const latest = 30 - paidFor;
    // Counts the payments that fit between joining and the latest one: joined 75 days ago and
    // latest 11 gives floor(64 / 30) + 1 = 3, made 11, 41 and 71 days ago. Somebody who joined
    // after the computed latest day gets 0 and so no payment. The next line keeps the six newest
    // at most.
    const months = Math.floor((one.joined - latest) / 30) + 1;
    return Array.from({ length: Math.min(months, 6) }, (_, month) => {
      const coin = random.pick(["USDT_TRC20", "USDT_TRC20", "ETH"] as const);
      // Month 0 is the latest payment. Its paid_until is ago(-paidFor), a day in the future, and
      // each payment ends exactly 30 days after it was confirmed. The 0.02 puts the creation about
      // half an hour before the confirmation.
      return {
        id: idOf(`payment/${one.email}/${month}`),
        user_id: one.id,
        plan,
        crypto_type: coin,
        currency: coin,
        amount: coin === "ETH" ? price.eth : price.usd,
        status: "confirmed",
        transaction_hash: idOf(`hash/${one.email}/${month}`).replaceAll("-", "").repeat(2),
        confirmed_at: ago(latest + month * 30),
        paid_until: ago(month * 30 - paidFor),
        created_at: ago(latest + month * 30 + 0.02),
        updated_at: ago(latest + month * 30),
      };
    });
  });

  await insert("referrals", [
    referral("follower", "turner", 15),
    referral("follower", "weiss", 1),
    referral("trader", "oconnell", 66),
    referral("trader", "svensson", 24),
    referral("pro", "quiroga", 45),
    referral("elite", "nakamura", 77),
    referral("elite", "rahimi", 33),
  ]);
  // These go in before the refund requests, which carry the ids and hashes of some of them.
  await insert("crypto_payments", payments);
  await insert("crypto_payments", [
    {
      user_id: user("laurent"),
      plan: "Trader",
      amount: prices.trader.usd,
      crypto_type: "USDT_TRC20",
      created_at: ago(0.2),
      updated_at: ago(0.2),
    },
    {
      user_id: user("jansen"),
      plan: "Pro",
      amount: prices.pro.btc,
      crypto_type: "BTC",
      created_at: ago(1.3),
      updated_at: ago(1.3),
    },
    {
      user_id: user("mbeki"),
      plan: "Elite",
      amount: prices.elite.usd,
      crypto_type: "USDT_TRC20",
      status: "rejected",
      created_at: ago(13),
      updated_at: ago(12),
    },
  ]);
  // Each request starts with the fields from paymentOf. A 1 as second argument takes the payment
  // before the latest.
  await insert("refund_requests", [
    {
      ...paymentOf("gallagher"),
      subscription_tier: "trader",
      amount_paid: prices.trader.usd,
      reason: "I paid on the day before I changed jobs and haven't opened it once.",
      created_at: ago(1.1),
    },
    {
      ...paymentOf("chowdhury", 1),
      subscription_tier: "trader",
      amount_paid: prices.trader.usd,
      reason: "Paid twice by mistake, both transfers went through.",
      status: "paid",
      reviewed_by: sampleIds.users.admin,
      reviewed_at: ago(29),
      paid_at: ago(28),
      payout_tx_hash: idOf("refund/chowdhury").replaceAll("-", "").repeat(2),
      created_at: ago(30),
    },
    {
      ...paymentOf("svensson"),
      subscription_tier: "trader",
      amount_paid: prices.trader.usd,
      reason: "I wanted one provider and he has stopped publishing.",
      payout_address: "0xExampleOnlyDoNotSend0000000000000000000000",
      status: "approved",
      admin_note: "Checked: no signal since the day of the payment.",
      reviewed_by: sampleIds.users.seniorAdmin,
      reviewed_at: ago(0.4),
      created_at: ago(2.2),
    },
    {
      ...paymentOf("dlamini", 1),
      subscription_tier: "elite",
      amount_paid: prices.elite.usd,
      reason:
        "Four of the nine trades that I copied lost, and the page says that two thirds win. I followed every one of them to " +
        "the letter, apart from the size, and apart from Thursday, when I was away. I expect the whole amount back, not a part.",
      status: "rejected",
      admin_note: "Asked on day 35. The guarantee covers seven.",
      reviewed_by: sampleIds.users.admin,
      reviewed_at: ago(12),
      created_at: ago(12.7),
    },
  ]);
  // user turns a short key into an id, while nameOf and emailOf start from an id. Name and email
  // are written into the row itself, next to the manager's id.
  await insert("account_manager_assignments", [
    {
      elite_user_id: user("elite"),
      manager_user_id: sampleIds.users.seniorAdmin,
      manager_name: nameOf(sampleIds.users.seniorAdmin),
      manager_email: emailOf(sampleIds.users.seniorAdmin),
      assigned_by: sampleIds.users.admin,
      assigned_at: ago(20),
    },
  ]);

  /** The payment so many months before the latest one. */
  function paymentOf(payer: string, months = 0) {
    // The index works as a number of months because payments lists each person's rows from the
    // newest to the oldest. If there is no payment that far back, paid is undefined and so are the
    // three payment fields.
    const paid = payments.filter(({ user_id }) => user_id === user(payer))[months];
    return {
      user_id: user(payer),
      payment_id: paid?.id,
      payment_currency: paid?.currency,
      payment_reference: paid?.transaction_hash,
    };
  }

  // The person who invited comes first and the invited one second; days counts back from now.
  function referral(referrer: string, referred: string, days: number) {
    return { referrer_id: user(referrer), referred_id: user(referred), created_at: ago(days) };
  }
}
