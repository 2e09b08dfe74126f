/*
 * Checks that the traffic shares still add up to 100 after variants are added or removed, and that
 * two variants always remain.
 */
import { expect, it } from "vitest";
import { firstVariants, type NewVariant, withoutVariant, withVariant } from "./ab-tests";

const shares = (variants: NewVariant[]) => variants.map((variant) => variant.traffic_percentage);

it("shares all traffic among the variants", () => {
  const three = withVariant(firstVariants());
  const four = withVariant(three);
  const six = withVariant(withVariant(four));
  expect([three, four, six].map(shares)).toEqual([
    [33, 33, 34],
    [25, 25, 25, 25],
    [16, 16, 16, 16, 16, 20],
  ]);
  // Three are left: each gets floor(100 / 3) = 33, and the first takes the remaining 34.
  expect(shares(withoutVariant(four, 3))).toEqual([34, 33, 33]);
  expect(withoutVariant(three, 1).map(({ name }) => name)).toEqual(["Version A", "Version C"]);
  expect(withoutVariant(firstVariants(), 0)).toHaveLength(2);
});
