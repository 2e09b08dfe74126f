import { z } from "zod";
import type { Backend, Handler } from "../server/backend";
import type { Sql } from "../server/database";
import { json, Refusal } from "../server/http";
import { jsonBody } from "../server/json-body";
import { offeredWallets } from "../server/offered-wallets";
import type { Settings } from "../server/settings";
import { signedInUser } from "../server/signed-in-user";
import { workThrough } from "../server/work-through";

const order = z.union([z.strictObject({}), z.object({ tx_hash: z.string(), coin: z.string(), payment_id: z.uuid() })]);

interface Claim {
  payment: string;
  hash: string;
  coin: string;
}

/** Explorers and wallets write the same hash in capitals or with "0x" before it. */
const plainHash = (typed: string): string => typed.trim().toLowerCase().replace(/^0x/, "");

type Transfer = "found" | "contested" | "early" | "unsearched" | "missing" | "malformed";

/**
 * Plays the look-up of a transfer, without asking any chain: every well-formed hash is a transfer of the full price to
 * the offered wallet. Hashes that begin with "dead" are never found, and those with "beef" lack confirmations at the
 * first look.
 */
function findTransfer(hash: string, isFirstLook: boolean, hasSource: boolean): Transfer {
  if (!/^[0-9a-f]{64}$/.test(hash)) return "malformed";
  if (!hasSource) return "unsearched";
  if (hash.startsWith("dead")) return "missing";
  return hash.startsWith("beef") && isFirstLook ? "early" : "found";
}

const reasons: Record<Transfer, string | null> = {
  found: null,
  contested: "Somebody else has named this transfer, too. Yours is noted, and our team will find out who sent it.",
  early: "This transfer has not enough confirmations yet. Wait a few minutes, then verify it again.",
  unsearched: "Transfers can't be looked up at the moment. Yours is noted, and our team will check it.",
  missing: "This transaction can't be found. Check the hash and the coin that you paid with.",
  malformed: "This is no transaction hash: it has 64 characters, each 0 to 9 or a to f.",
};

/** Whether the transfer stays with the payment in spite of the error, so that there is nothing more to pay. */
const isNoted = (error: string): boolean => [reasons.early, reasons.unsearched, reasons.contested].includes(error);

/**
 * Reads a payment, and what is known of the named transfer. Plans have a price in each coin, and a tip is worth what it
 * says. Somebody who left the page too early may come back with a new payment and name the same transfer again.
 */
const readPayment = `
  select status, transaction_hash = $3 as is_paid_with, plan_price(plan, $2) as price, plan like 'stream\\_tip\\_%' as is_tip,
    crypto_type = $2 and amount < plan_price(plan, $2) as is_too_low,
    exists (select from crypto_payments where transaction_hash = $3 and user_id = mine.user_id
      and status in ('pending', 'rejected')) as is_known,
    is_spent($3, mine.id) as is_used,
    is_contested($3, mine.user_id) as is_contested,
    exists (select from crypto_payments where transaction_hash = $3 and user_id = mine.user_id and status = 'confirmed') as has_paid
  from crypto_payments mine where id = ($1::text)::uuid`;

/**
 * Gives up what else the payer has begun for the same: other payments with this transfer, and earlier ones for the plan
 * without any.
 */
const giveUpOthers = `
  update crypto_payments other set status = 'failed', updated_at = now() from crypto_payments mine
  where mine.id = ($1::text)::uuid and other.id <> mine.id and other.user_id = mine.user_id and other.status = 'pending'
    and (other.transaction_hash = $2 or other.transaction_hash is null and other.created_at < mine.created_at
      and other.plan = mine.plan and plan_tier(mine.plan) is not null)`;

const keepTransfer = `
  update crypto_payments set status = $2, transaction_hash = $3, crypto_type = $4, wallet_address = $5,
    amount = coalesce(($6::text)::numeric, amount),
    amount_usd = in_dollars(plan, coalesce(($6::text)::numeric, amount), $4), updated_at = now()
  where id = ($1::text)::uuid`;

/**
 * Confirms a payment whose transfer has arrived, or says why not. Triggers of the table then give the payer what they
 * have paid for.
 */
async function settle(sql: Sql, settings: Settings, { payment, hash, coin }: Claim): Promise<string | null> {
  await sql("select hold_transfers()"); // staff may be deciding about this payment, or another that names the transfer
  const [row] = await sql(readPayment, [payment, coin, hash]);
  // the page asks again because the first answer got lost
  if (row?.status === "confirmed" && row.is_paid_with) return null;
  if (row?.status === "confirmed") return "This payment is confirmed already. There is nothing more to pay.";
  // Somebody who never got the answer begins anew, and must not think that the coins are lost.
  if (row?.has_paid) return "This transaction is confirmed already. Your payment history shows what it paid for.";
  if (row?.status === "failed" && row.is_known)
    return "A newer payment of yours has this transaction. Verify it there.";
  if (row?.status !== "pending")
    return "This payment is no longer open. Start a new one, and verify this transaction there.";
  if (row.is_used) return "This transaction was already used for another payment.";
  const wallet = offeredWallets(settings)[coin];
  if (!wallet || (row.price === null && !row.is_tip)) return "This coin is not accepted at the moment.";
  const found = findTransfer(hash, !row.is_known, settings.transferSource);
  const transfer = found === "found" && row.is_contested ? "contested" : found;
  if (transfer === "missing" || transfer === "malformed") return reasons[transfer];
  if (row.is_too_low) return "This payment was recorded with less than the plan costs. Start a new one.";
  // A transfer that can't be confirmed yet stays with the payment, for the next look and for staff.
  const status = transfer === "found" ? "confirmed" : "pending";
  await sql(giveUpOthers, [payment, hash]);
  await sql(keepTransfer, [payment, status, hash, coin, wallet.address, row.price]);
  return reasons[transfer];
}

const isOwnPlan = `
  select from crypto_payments
  where id = ($1::text)::uuid and user_id = auth.uid() and plan in ('Trader', 'Pro', 'Elite')`;

const waiting = `
  select id as key, id as payment, transaction_hash as hash, crypto_type as coin from crypto_payments
  where status = 'pending' and transaction_hash is not null order by created_at`;

type Caller = Awaited<ReturnType<typeof signedInUser>>;

async function settleAll(user: Caller, { db, settings }: Backend): Promise<void> {
  const [caller] = await db.as(user, (sql) => sql("select may_any('{payments, transactions}', 'edit') as may"));
  if (!caller?.may) throw new Refusal(403, "Only staff who may edit payments can do this");
  if (!settings.transferSource) throw new Refusal(500, "Transfers can't be looked up at the moment");
  await workThrough<Claim & { key: string }>(db, "transfers", waiting, (claim) =>
    db.as(user, (sql) => settle(sql, settings, claim)),
  );
}

/**
 * Looks for the transfer of the caller's own payment. Without a body, it looks for all transfers that still wait, which
 * only staff may do.
 */
export const verifyCryptoPayment: Handler = async (request, backend) => {
  const user = await signedInUser(request, backend);
  const { db, settings } = backend;
  const body = await jsonBody(request, order);
  if (!("payment_id" in body)) {
    await settleAll(user, backend);
    return json({ success: true });
  }
  const claim = { payment: body.payment_id, hash: plainHash(body.tx_hash), coin: body.coin };
  const error = await db.as(user, async (sql) => {
    const [own] = await sql(isOwnPlan, [claim.payment]);
    return own ? settle(sql, settings, claim) : "This payment was not found.";
  });
  return json(error ? { success: false, noted: isNoted(error), error } : { success: true });
};
