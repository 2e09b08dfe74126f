/*
 * Pins down the words of firstName and signalCopyText: the name falls back from the full name to
 * the mail address and then to "Trader", and the copied text names only the levels that exist.
 */
import { expect, it } from "vitest";
import { firstName } from "./first-name";
import { signalCopyText } from "./signal-copy-text";

it.each([
  [{ full_name: "Ana María Ruiz" }, "ana@vornacle.test", "Ana"],
  [{}, "lee.wong@vornacle.test", "lee.wong"],
  [{}, undefined, "Trader"],
])("calls %j with the address %s %s", (user_metadata, email, name) => {
  expect(firstName({ user_metadata, email })).toBe(name);
});

// Of two take profits only the first is copied, and 8.5e-7 has to be written out without an
// exponent.
it.each([
  [
    { entryPrice: 1.085, stopLoss: 1.08, takeProfit: [1.095, 1.1] },
    "BUY EUR/USD @ 1.085 SL: 1.08 TP: 1.095 — via Vornacle",
  ],
  [{ entryPrice: 1.085, stopLoss: null, takeProfit: [] }, "BUY EUR/USD @ 1.085 — via Vornacle"],
  [{ entryPrice: null, stopLoss: null }, "BUY EUR/USD — via Vornacle"],
  [{ entryPrice: 8.5e-7, stopLoss: null }, "BUY EUR/USD @ 0.00000085 — via Vornacle"],
])("copies %j", (levels, text) => {
  // These fields are the same in each case, so only the levels can change the text.
  const provider = { id: "one", name: "One", avatar: null, verified: true, winRate: null };
  const signal = { id: "one", asset: "EUR/USD", direction: "buy", status: "active", createdAt: "", provider };
  expect(signalCopyText({ ...signal, ...levels })).toBe(text);
});
