/*
 * Checks the pure rules of a payout request: which fault is reported first, how the minimum is
 * read from a setting, and which texts pass as wallet addresses.
 */
import { expect, it } from "vitest";
import { leastPayout, looksLikeWallet, type PayoutDraft, payoutFault } from "./payout-request";

/**
 * The default address isn't blank, so a case that gives only an amount can fail on nothing but the
 * amount.
 */
const draft = (amount: number | null, wallet_address = "TWallet"): PayoutDraft => ({
  amount,
  wallet_address,
  crypto_type: "USDT",
  notes: "",
});

// Both limits are inclusive, as 25.5 and 30.3 pass. The cases with a bad amount and an empty
// address fix the order: the amount is reported first.
it.each([
  [draft(25.5), undefined],
  [draft(30.3), undefined],
  [draft(25.49), "Minimum payout is $25.5"],
  [draft(null, ""), "Minimum payout is $25.5"],
  [draft(Number.NaN), "Minimum payout is $25.5"],
  [draft(30.31, ""), "Amount exceeds available balance"],
  [draft(30, "  "), "Wallet address is required"],
])("says of %o: %s", (request, message) => {
  expect(payoutFault(request, { minimum: 25.5, available: 30.3 })?.message).toBe(message);
});

// Whatever doesn't parse to more than 0 falls back to 10.
it.each([
  ["25", 25],
  ["25.50", 25.5],
  ["0", 10],
  ["-5", 10],
  ["abc", 10],
  ["", 10],
  [undefined, 10],
])("reads the least payout %j as %d", (setting, least) => expect(leastPayout(setting)).toBe(least));

/**
 * `x` is allowed in both alphabets, so these are well formed in shape only: 34 characters for the
 * first two, 42 for the third.
 */
const [tron, legacy, segwit] = [`T${"x".repeat(33)}`, `1${"x".repeat(33)}`, `bc1q${"x".repeat(38)}`];
it.each([
  ["USDT", ` ${tron} `, true],
  ["TRX", tron, true],
  ["BTC", legacy, true],
  ["BTC", segwit, true],
  ["BTC", segwit.toUpperCase(), true],
  ["BTC", tron, false],
  ["USDT", legacy, false],
  ["USDT", `0x${"a".repeat(40)}`, false],
  ["USDT", tron.slice(0, -1), false],
  ["TRX", `T0${"x".repeat(32)}`, false],
] as const)("takes for a wallet of %s %s: %s", (coin, address, is) => expect(looksLikeWallet(coin, address)).toBe(is));
