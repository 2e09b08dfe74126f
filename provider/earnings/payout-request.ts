import { storedSession } from "~/core/backend/session-store";
import { insertOnce } from "~/core/backend/stored-once";

export const payoutCoins = { USDT: "USDT (TRC20)", BTC: "Bitcoin (BTC)", TRX: "Tron (TRX)" };
export type PayoutCoin = keyof typeof payoutCoins;

const base58 = "[1-9A-HJ-NP-Za-km-z]";
const tron = new RegExp(`^T${base58}{33}$`);
const bitcoin = new RegExp(`^(?:[13]${base58}{25,33}|bc1[02-9ac-hj-np-z]{11,71}|BC1[02-9AC-HJ-NP-Z]{11,71})$`);
const shapes: Record<PayoutCoin, RegExp> = { USDT: tron, BTC: bitcoin, TRX: tron };

/**
 * Whether a text has the form of the coin's addresses. It is only a hint, since nobody here can tell whose address it
 * is.
 */
export const looksLikeWallet = (coin: PayoutCoin, address: string): boolean => shapes[coin].test(address.trim());

/** A request as it was typed. */
export interface PayoutDraft {
  amount: number | null;
  crypto_type: PayoutCoin;
  wallet_address: string;
  notes: string;
}

export interface PayoutLimits {
  minimum: number;
  available: number;
}

export const pendingNote = "You have a pending payout request. Please wait for it to be processed.";
export const notSubmitted = "Failed to submit request";

/** The least amount that can be paid out, from the platform's settings. */
export function leastPayout(setting: string | null | undefined): number {
  const least = Number.parseFloat(setting ?? "");
  return least > 0 ? least : 10;
}

interface PayoutFault {
  field: "amount" | "wallet_address";
  message: string;
}

/** The first reason why a request can't be sent, or null. */
export function payoutFault(draft: PayoutDraft, { minimum, available }: PayoutLimits): PayoutFault | null {
  const amount = draft.amount || 0;
  if (amount < minimum) return { field: "amount", message: `Minimum payout is $${minimum}` };
  if (amount > available) return { field: "amount", message: "Amount exceeds available balance" };
  if (!draft.wallet_address.trim()) return { field: "wallet_address", message: "Wallet address is required" };
  return null;
}

/** Sends a request after checking it once more, since balance and minimum may have changed since it was confirmed. */
export async function submitPayoutRequest(draft: PayoutDraft, limits: PayoutLimits): Promise<void> {
  const session = storedSession();
  if (!session) throw new Error("Not authenticated");
  const fault = payoutFault(draft, limits);
  if (fault) throw new Error(fault.message);
  const request = {
    user_id: session.user.id,
    amount: draft.amount || 0,
    crypto_type: draft.crypto_type,
    wallet_address: draft.wallet_address.trim(),
    notes: draft.notes.trim() || null,
  };
  await insertOnce("payout_requests", request).catch(({ code }) => {
    // The database allows one waiting request at a time. Its other messages aren't meant for people.
    throw new Error(code === "23505" ? pendingNote : notSubmitted);
  });
}
