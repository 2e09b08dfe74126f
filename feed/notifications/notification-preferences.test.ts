/*
 * Checks that a switch is on only when both the channel and the type are on, and that missing
 * values count as off.
 */
import { expect, it } from "vitest";
import { noticeSwitch } from "./notification-preferences";

it.each([
  { channel: true, type: true, isOpen: true, isOn: true },
  { channel: true, type: false, isOpen: true, isOn: false },
  { channel: false, type: true, isOpen: false, isOn: false },
  { channel: undefined, type: undefined, isOpen: false, isOn: false },
])("channel $channel and type $type make a switch that is open: $isOpen, on: $isOn", (row) => {
  // Push is on throughout, so looking up the wrong channel would fail.
  const preferences = { email_enabled: row.channel, new_signals_email: row.type, push_enabled: true };
  expect(noticeSwitch("new_signals", "email", preferences)).toEqual({ isOpen: row.isOpen, isOn: row.isOn });
});
