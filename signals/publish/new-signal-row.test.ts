/*
 * Checks how a validated form becomes a table row, for market orders and for those that wait.
 */
import { expect, it } from "vitest";
import { newSignalRow } from "./new-signal-row";
import { blankSignal, type SignalFormValues, signalFormSchema } from "./signal-form-schema";

/**
 * A fixed time, passed in, makes `activated_at` predictable.
 */
const now = new Date("2026-03-02T09:30:00Z");
/**
 * The lower-case symbol has to come out in capitals.
 */
const market = signalFormSchema.parse({ ...blankSignal(), asset: "eur/usd", stop_loss: 1.095, take_profit_1: 1.11 });

it("makes a market order live at the middle of its levels", () => {
  expect(newSignalRow(market, "provider", now)).toMatchObject({
    provider_id: "provider",
    asset: "EUR/USD",
    status: "active",
    entry_price: 1.1025,
    activation_price: 1.1025,
    activated_at: "2026-03-02T09:30:00.000Z",
    take_profit_2: null,
    analysis: null,
    signal_groups: null,
  });
});

// Half of 0.0000215 + 0.0000228 is 0.00002215; rounding to a few fixed decimals would turn it into
// zero.
it("gives a coin worth millionths an entry between its levels", () => {
  const shib = { ...market, asset: "SHIB/USD", stop_loss: 0.0000215, take_profit_1: 0.0000228 };
  expect(newSignalRow(shib, "provider", now).entry_price).toBe(0.00002215);
});

it("lets every other order wait for the entry as typed", () => {
  // The groups are out of alphabetical order to show that their order is kept.
  const limit: SignalFormValues = { ...market, order_type: "buy_limit", entry_price: 1.1, signal_groups: ["b", "a"] };
  expect(newSignalRow(limit, "provider", now)).toMatchObject({
    status: "pending",
    entry_price: 1.1,
    activation_price: null,
    activated_at: null,
    signal_groups: ["b", "a"],
  });
});
