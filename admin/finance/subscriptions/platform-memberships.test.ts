import { expect, it } from "vitest";
import { membershipAt, membershipFigures, type StoredMembership } from "./platform-memberships";

it("counts who still pays", () => {
  const now = new Date("2027-01-10T12:00:00Z");
  const ends = ["2027-01-10T12:00:01Z", "2027-02-01T00:00:00Z", "2027-01-10T12:00:00Z", null];
  const memberships = ends.map((subscription_expiry) => membershipAt({ subscription_expiry } as StoredMembership, now));
  expect(membershipFigures(memberships)).toEqual({ total: 4, active: 2, expired: 2 });
});
