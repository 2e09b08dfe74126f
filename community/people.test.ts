/*
 * Checks the edges of the one-minute window of `isOnline` against a fixed time.
 */
import { expect, it } from "vitest";
import { isOnline } from "./people";

const now = Date.parse("2026-03-01T12:00:00Z");

// 59.999 seconds ago is online, exactly 60 isn't. A time 10 seconds ahead, as from a clock that
// runs fast, counts as online, and an unreadable date doesn't.
it.each([
  ["2026-03-01T11:59:00.001Z", true],
  ["2026-03-01T11:59:00.000Z", false],
  ["2026-03-01T12:00:10.000Z", true],
  ["yesterday", false],
  [null, false],
])("takes somebody last seen at %s for online: %s", (lastSeenAt, online) => {
  expect(isOnline(lastSeenAt, now)).toBe(online);
});
