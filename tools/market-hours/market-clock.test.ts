/*
 * Checks the session clock at fixed moments in UTC, on a Monday and around a weekend. `stateAt`
 * condenses the sessions into short strings, so that one row of a table covers both what is open
 * and how long until that changes. The expected strings follow the order of `marketSessions`, and
 * reordering the sessions breaks them.
 */
import { expect, it } from "vitest";
import {
  formatCountdown,
  isOpenAt,
  isWeekend,
  overlapsAt,
  secondsUntilChange,
  segmentsOf,
  sessionProgress,
} from "./market-clock";
import { marketSessions } from "./market-sessions";

/** Each session is its first letter, a capital while it is open, followed by its countdown. */
const stateAt = (now: Date) =>
  marketSessions.map((session) => {
    const initial = session.name.charAt(0);
    const letter = isOpenAt(now, session) ? initial : initial.toLowerCase();
    return `${letter} ${formatCountdown(secondsUntilChange(now, session))}`;
  });

// The rows sit on either side of the changes: a session is open from its first second and closed
// at the second it ends. At 09:00:00 Tokyo is already closed and counts 15 hours to midnight.
it.each([
  ["07:59:59", ["s 14:00:01", "T 01:00:01", "l 00:00:01", "n 05:00:01"], []],
  ["08:00:00", ["s 14:00:00", "T 01:00:00", "L 09:00:00", "n 05:00:00"], ["tokyo-london"]],
  ["08:59:59", ["s 13:00:01", "T 00:00:01", "L 08:00:01", "n 04:00:01"], ["tokyo-london"]],
  ["09:00:00", ["s 13:00:00", "t 15:00:00", "L 08:00:00", "n 04:00:00"], []],
  ["16:59:30", ["s 05:00:30", "t 07:00:30", "L 00:00:30", "N 05:00:30"], ["london-ny"]],
  ["22:00:00", ["S 09:00:00", "t 02:00:00", "l 10:00:00", "n 15:00:00"], []],
  ["23:59:59", ["S 07:00:01", "t 00:00:01", "l 08:00:01", "n 13:00:01"], []],
])("knows what is open at %s UTC", (time, state, overlaps) => {
  const now = new Date(`2027-01-04T${time}Z`);
  expect(stateAt(now)).toEqual(state);
  expect(overlapsAt(now).map(({ id }) => id)).toEqual(overlaps);
});

it("measures a session across midnight", () => {
  const [sydney, tokyo] = marketSessions;
  if (!sydney || !tokyo) throw new Error("no sessions");
  // Sydney runs from 22:00 to 07:00, which is 540 minutes, and 23:30 is 90 minutes into it.
  expect(sessionProgress(new Date("2027-01-04T23:30:00Z"), sydney)).toBeCloseTo(90 / 540, 9);
  expect(sessionProgress(new Date("2027-01-04T06:59:30Z"), sydney)).toBeCloseTo(539.5 / 540, 9);
  expect(sessionProgress(new Date("2027-01-04T23:30:00Z"), tokyo)).toBe(0);
  // Pairs of starting hour and length: a session that crosses midnight is split into 2 hours
  // before it and 7 after.
  expect(segmentsOf(sydney)).toEqual([
    [22, 2],
    [0, 7],
  ]);
  expect(segmentsOf(tokyo)).toEqual([[0, 9]]);
});

// The weekend lasts from Friday 22:00 to Sunday 22:00. New York's countdown at its start is 48
// hours plus the 15 until Monday 13:00, hence 63.
it.each([
  ["2027-01-01T21:59:59Z", ["s 48:00:01", "t 50:00:01", "l 58:00:01", "N 00:00:01"]],
  ["2027-01-01T22:00:00Z", ["s 48:00:00", "t 50:00:00", "l 58:00:00", "n 63:00:00"]],
  ["2027-01-02T14:00:00Z", ["s 32:00:00", "t 34:00:00", "l 42:00:00", "n 47:00:00"]],
  ["2027-01-03T21:59:59Z", ["s 00:00:01", "t 02:00:01", "l 10:00:01", "n 15:00:01"]],
  ["2027-01-03T22:00:00Z", ["S 09:00:00", "t 02:00:00", "l 10:00:00", "n 15:00:00"]],
])("opens no session before the weekend is over: %s", (time, state) => {
  const now = new Date(time);
  expect(stateAt(now)).toEqual(state);
  expect(overlapsAt(now)).toEqual([]);
  // A capital means an open session. On weekdays the sessions cover the whole day between them, so
  // nothing being open is the same as a weekend.
  expect(isWeekend(now)).toBe(!state.some((one) => /^[A-Z]/.test(one)));
});
