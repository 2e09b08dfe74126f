import { expect, it } from "vitest";
import { planPrices } from "~/core/backend/plan-prices.gen";
import { membershipAt, membershipFigures, type StoredMembership } from "./platform-memberships";

const [trader, pro] = [planPrices.trader.usd, planPrices.pro.usd];
const now = new Date("2027-01-10T12:00:00Z");
const membership = (subscription_tier: string, subscription_expiry: string | null) =>
  membershipAt({ subscription_tier, subscription_expiry } as StoredMembership, now);

it("counts who still pays, at the price of the tier as it is stored", () => {
  const figures = membershipFigures([
    membership("pro", "2027-01-10T12:00:01Z"),
    membership("Pro", "2027-02-01T00:00:00Z"),
    membership("trader", "2027-02-01T00:00:00Z"),
    membership("pro", "2027-02-01T00:00:00Z"),
    membership("elite", "2027-01-10T12:00:00Z"),
    membership("elite", null),
  ]);
  expect(figures).toEqual({
    total: 6,
    active: 4,
    expired: 2,
    mrrUsd: pro + trader + pro,
    tiers: [
      { tier: "pro", count: 2, revenue: 2 * pro },
      { tier: "Pro", count: 1, revenue: 0 },
      { tier: "trader", count: 1, revenue: trader },
    ],
  });
});
