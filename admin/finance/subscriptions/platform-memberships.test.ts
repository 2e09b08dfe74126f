/*
 * Pins the boundary of `membershipAt` at one fixed moment: an end one second later still runs,
 * while an end at that very moment, or none, doesn't.
 */
import { expect, it } from "vitest";
import { membershipAt, type StoredMembership } from "./platform-memberships";

it.each([
  ["2027-01-10T12:00:01Z", true],
  ["2027-02-01T00:00:00Z", true],
  ["2027-01-10T12:00:00Z", false],
  [null, false],
])("a membership until %s runs: %s", (subscription_expiry, isActive) => {
  const now = new Date("2027-01-10T12:00:00Z");
  expect(membershipAt({ subscription_expiry } as StoredMembership, now).isActive).toBe(isActive);
});
