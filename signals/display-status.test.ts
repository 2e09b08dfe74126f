/*
 * Checks the rules that turn a stored signal and a price into a displayed status. Each row of the
 * table is laid over one live buy signal, so it names only what differs, and then gives the
 * expected status, distance and override. A second test changes the threshold for being near the
 * entry.
 */
import { expect, it } from "vitest";
import { deriveSignalDisplayStatus, type SignalDisplayInput } from "./display-status";

/**
 * Has no current price, so a row that expects a distance must bring one. The stop lies 0.45% from
 * the entry and the first target 0.91%, one on each side of the default threshold of 0.5%.
 */
const live: SignalDisplayInput = {
  status: "active",
  direction: "buy",
  entryPrice: 1.1,
  stopLoss: 1.095,
  takeProfit: [1.11, 1.12],
  activatedAt: "2025-01-01T00:00:00Z",
  result: null,
};
const awaiting = { ...live, activatedAt: null };
/**
 * A sell has its levels the other way round: the stop above the entry of 1.1, the target below it.
 */
const sell = { ...live, direction: "sell", stopLoss: 1.105, takeProfit: [1.09] };
/**
 * Carries a price on purpose: the closed rows still expect a null distance, which shows that the
 * price is ignored once a signal has ended.
 */
const closed = { ...live, status: "closed", currentPrice: 1.11 };

// The number is the distance in percent of the entry: 1.11 against 1.1 gives 0.01 / 1.1, or
// 0.90909. The stop at 1.095 is also within the near threshold, so its row proves that a reached
// level goes before nearness. A row without the last value expects no override.
it.each<[string, Partial<SignalDisplayInput>, string, number | null, boolean?]>([
  ["the first target", { ...live, currentPrice: 1.11 }, "tp_hit", 0.90909],
  ["the stop", { ...live, currentPrice: 1.095 }, "sl_hit", 0.45454],
  ["back near the entry", { ...live, currentPrice: 1.105 }, "near_entry", 0.45454],
  ["away from the entry", { ...live, currentPrice: 1.106 }, "triggered", 0.54545],
  ["a sell's target", { ...sell, currentPrice: 1.0899 }, "tp_hit", 0.91818],
  ["a sell's stop", { ...sell, currentPrice: 1.105 }, "sl_hit", 0.45454],
  ["target before stop", { ...live, stopLoss: 1.2, currentPrice: 1.15 }, "tp_hit", 4.54545],
  ["no stop, no target", { ...live, stopLoss: 0, takeProfit: [], currentPrice: 0.5 }, "triggered", 54.54545],
  ["no price", live, "triggered", null],
  ["no entry", { ...live, entryPrice: 0, currentPrice: 1.1 }, "triggered", null],
  ["awaiting, at exactly the threshold", { ...awaiting, currentPrice: 1.1055 }, "near_entry", 0.5],
  ["awaiting, beyond the target", { ...awaiting, currentPrice: 1.2 }, "pending", 9.0909],
  ["awaiting, no price", awaiting, "pending", null],
  ["stored pending at its entry", { ...awaiting, status: "pending", currentPrice: 1.1 }, "pending", 0],
  ["an unknown status", { ...live, status: "hit_tp", currentPrice: 1.11 }, "pending", 0.90909],
  ["expired by the provider", { ...live, status: "cancelled", manualStatus: "expired" }, "cancelled", null],
  ["live but expired", { ...live, manualStatus: "expired", currentPrice: 1.1 }, "expired", 0, true],
  ["live but break-even", { ...live, manualStatus: "break_even", currentPrice: 1.2 }, "break_even", 9.0909, true],
  ["closed as a win", { ...closed, result: "win" }, "tp_hit", null],
  ["closed as a loss", { ...closed, result: "loss" }, "sl_hit", null],
  ["closed at break-even", { ...closed, result: "break_even" }, "break_even", null],
  ["a win that the provider ended", { ...closed, result: "win", manualStatus: "break_even" }, "break_even", null, true],
  ["closed without a result", closed, "closed", null],
])("%s", (_name, signal, displayStatus, distance, isManualOverride = false) => {
  // The rows are typed as partial, so `live` is spread once more to give the function a complete
  // signal.
  const state = deriveSignalDisplayStatus({ ...live, ...signal });
  expect(state).toMatchObject({ displayStatus, isManualOverride });
  // Null needs a check of its own, as toBeCloseTo compares numbers only. Four digits allow for the
  // shortened decimals in the table.
  if (distance === null) expect(state.distanceFromEntryPct).toBeNull();
  else expect(state.distanceFromEntryPct).toBeCloseTo(distance, 4);
});

it("takes another threshold", () => {
  // 0.0088 / 1.1 is 0.8%: too far for the default of 0.5, near enough for 1, and still short of
  // the target at 1.11.
  const signal = { ...live, currentPrice: 1.1088 };
  expect(deriveSignalDisplayStatus(signal).displayStatus).toBe("triggered");
  expect(deriveSignalDisplayStatus(signal, { nearEntryThresholdPct: 1 }).displayStatus).toBe("near_entry");
});
