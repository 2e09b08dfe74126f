/*
 * Guards the copy of the plans in `tiers` against drifting from `platformPlans`, and checks how
 * daily prices are rounded and worded.
 */
import { expect, it } from "vitest";
import { platformPlans } from "~/account/platform-plans";
import { dailyPrice, tiers } from "./tiers";

it("tells visitors of the same plans that members are sold", () => {
  const sold = platformPlans.map(({ name, price, description, features }) => ({ name, price, description, features }));
  const told = tiers.map(({ name, dollars, eyebrow, features }) => ({
    name,
    price: `$${dollars}`,
    description: eyebrow,
    features,
  }));
  // Order counts as well: plans and features must be listed in the same sequence on both sides.
  expect(told).toEqual(sold);
});

// 89 / 30 is 2.966…, hence $2.97; 199 / 30 exceeds 5 and loses the coffee.
it("works out the price by the day", () =>
  expect([0, 39, 89, 199].map(dailyPrice)).toEqual([
    "",
    "$1.30/day — less than a coffee",
    "$2.97/day — less than a coffee",
    "$6.63/day",
  ]));
