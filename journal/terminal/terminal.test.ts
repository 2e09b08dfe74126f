/*
 * Pins down at which age a report changes the connection state, and which side is shown for a
 * command type.
 */
import { expect, it } from "vitest";
import { deriveEaConnectionState } from "./ea-connection";
import { commandSide } from "./ea-trade-commands";

const now = Date.parse("2026-03-02T10:00:00Z");

// The ages lie on both sides of each limit: 60 s is already reconnecting, 300 s already offline.
it.each([
  [59, "connected"],
  [60, "reconnecting"],
  [299, "reconnecting"],
  [300, "offline"],
])("a terminal that reported %i s ago is %s", (age, state) =>
  expect(deriveEaConnectionState({ snapshot_at: new Date(now - age * 1000).toISOString() }, now)).toBe(state),
);

// A type that names neither side is shown as CLOSE.
it.each([
  ["buy_limit", "BUY"],
  ["open_sell", "SELL"],
  ["modify", "CLOSE"],
])("the order %s is shown as %s", (type, side) => expect(commandSide(type)).toBe(side));
