import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { useReducer } from "react";
import { cryptoPayments } from "~/account/crypto-payments";
import { paidPlans } from "~/account/platform-plans";
import { callFunction } from "~/core/backend/call-function";
import type { TablesInsert } from "~/core/backend/database.gen";
import { insertOnce } from "~/core/backend/stored-once";
import { featuresOf } from "~/core/entitlements/use-platform-features";
import { type CryptoWallets, cryptoWallets } from "./crypto-wallets";
import { noPayment, paymentFlow } from "./payment-flow";

/** The selection of a plan that a write belongs to. */
interface Round {
  round: number;
}

interface PendingPayment extends Round {
  userId: string | undefined;
  plan: string | null;
  coin: string;
  wallets: CryptoWallets;
}

async function createPendingCryptoPayment({ userId, plan: name, coin, wallets }: PendingPayment): Promise<string> {
  const plan = paidPlans.find((one) => one.name === name);
  const wallet = wallets[coin];
  if (!plan || !userId) throw new Error("Invalid selection");
  if (!wallet?.address) throw new Error("No wallet configured for this crypto");
  const row = {
    user_id: userId,
    plan: plan.name,
    // Sent as text, so that the database gets every digit.
    amount: (plan.cryptoPrice[coin] ?? "0") as unknown as number,
    crypto_type: coin,
    wallet_address: wallet.address,
    status: "pending",
  } satisfies TablesInsert<"crypto_payments">;
  return (await insertOnce("crypto_payments", row)).id;
}

interface ClaimedTransfer extends Round {
  hash: string;
  coin: string;
  paymentId: string | null;
}

interface Verdict {
  success?: boolean;
  /** The transfer stays with the payment, which waits for confirmations or for staff. */
  noted?: boolean;
  error?: string;
}

/** Has a transfer looked up. Returns the reason where it could only be noted, and nothing where it is confirmed. */
async function submitTransactionHash({ hash, coin, paymentId }: ClaimedTransfer): Promise<string | undefined> {
  const tx_hash = hash.trim();
  if (!tx_hash) throw new Error("Please enter your transaction hash");
  if (!paymentId) throw new Error("Payment record not found");
  const ask = () => callFunction<Verdict>("verify-crypto-payment", { tx_hash, coin, payment_id: paymentId });
  // Asks once more when no answer came: the transfer may have been noted all the same, and mustn't be called failed
  // then.
  const reply = await ask()
    .catch(ask)
    .catch(() => null);
  if (reply?.noted) return reply.error;
  if (reply?.success !== true) throw new Error(reply?.error || "Verification failed");
}

/** The state of a payment and its two writes. It belongs to the page, so that each of its tabs finds it as it was left. */
export function usePaymentFlow(userId: string | undefined, asked: string | null) {
  const queries = useQueryClient();
  const known = paidPlans.find(({ name }) => name === asked);
  const [flow, tell] = useReducer(paymentFlow, { ...noPayment, plan: known?.name ?? null });
  const { plan, coin, hash, paymentId, round } = flow;
  const wallets = useQuery(cryptoWallets);
  const { data: payments } = useQuery(cryptoPayments(userId));
  // If a transfer for this plan is already noted, the page shows it instead of asking for another one.
  const noted =
    !paymentId && payments?.find((one) => one.plan === plan && one.status === "pending" && one.transaction_hash);
  if (noted) {
    tell({ type: "found", paymentId: noted.id, hash: noted.transaction_hash ?? "", coin: noted.crypto_type });
  }

  const save = useMutation({
    mutationFn: createPendingCryptoPayment,
    onSuccess: (id, { round }) => tell({ type: "saved", paymentId: id, round }),
    meta: { changes: ["crypto_payments"], failed: "Failed to save payment record." },
  });
  const verify = useMutation({
    mutationFn: submitTransactionHash,
    // Both are read again before the success is shown: the next page must not say "Free Plan", and this one has to know
    // whether the payment opened its plan.
    onSuccess: async (reason, { round }) => {
      if (reason) return tell({ type: "noted", reason, round });
      const reads = [featuresOf(userId).queryKey, cryptoPayments(userId).queryKey];
      await Promise.all(reads.map((queryKey) => queries.invalidateQueries({ queryKey })));
      tell({ type: "verified", round });
    },
    meta: { changes: ["crypto_payments"], failed: "Verification failed" },
  });
  return {
    flow,
    tell,
    isWaiting: payments?.some(({ status }) => status === "pending"),
    /** The payment as it stands: staff may have decided about it meanwhile. */
    stored: payments?.find(({ id }) => id === paymentId),
    selectPlanForPayment: (name: string) => tell({ type: "selected", plan: name }),
    wallets,
    isSaving: save.isPending,
    savePayment: () => save.mutate({ userId, plan, coin, wallets: wallets.data ?? {}, round }),
    isVerifying: verify.isPending,
    /** Whether the last transfer that was entered for this selection wasn't accepted. */
    hasFailed: verify.isError && verify.variables.round === round,
    verifyPayment: () => verify.mutate({ hash, coin, paymentId, round }),
  };
}

export type Payment = ReturnType<typeof usePaymentFlow>;
