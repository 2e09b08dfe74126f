/*
 * Checks when a ban of each length ends and which bans count as in force at a given time.
 */
import { expect, it } from "vitest";
import { type BanDuration, banPeriod, isInForce } from "./bans";

/**
 * Arguments for the Date constructor, in local time and with months counted from 0: [2027, 0, 31,
 * 23, 30] is 31 January, 23:30.
 */
type Moment = [year: number, month: number, day: number, hour: number, minute: number];

it.each<[BanDuration, Moment, Moment]>([
  ["1h", [2027, 0, 31, 23, 30], [2027, 1, 1, 0, 30]],
  // In Europe the clocks go forward in this night, which is an hour shorter.
  ["24h", [2027, 2, 27, 10, 0], [2027, 2, 28, 10, 0]],
  ["7d", [2027, 11, 28, 9, 5], [2028, 0, 4, 9, 5]],
  ["30d", [2027, 0, 31, 9, 5], [2027, 1, 28, 9, 5]],
  ["30d", [2027, 3, 10, 9, 5], [2027, 4, 10, 9, 5]],
])("a ban of %s from %j ends at %j", (duration, from, to) => {
  const { expires_at, ban_type } = banPeriod(duration, new Date(...from));
  expect(ban_type).toBe("temporary");
  expect(new Date(expires_at ?? 0)).toEqual(new Date(...to));
});

it("a ban holds until its end, and without one until it is lifted", () => {
  // The start of 3 January in UTC. The two dated temporary bans end one second after and one
  // second before it.
  const now = Date.UTC(2027, 0, 3);
  const ban = (ban_type: string, expires_at: string | null) => isInForce({ ban_type, expires_at }, now);
  expect(banPeriod("permanent")).toEqual({ ban_type: "permanent", expires_at: null });
  expect(ban("permanent", "2027-01-01T00:00:00Z")).toBe(true);
  expect(ban("temporary", null)).toBe(true);
  expect(ban("temporary", "2027-01-03T00:00:01Z")).toBe(true);
  expect(ban("temporary", "2027-01-02T23:59:59Z")).toBe(false);
});
