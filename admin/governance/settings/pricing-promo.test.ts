/*
 * Checks on which days a promotion is live and how stored text becomes a promotion.
 */
import { expect, it } from "vitest";
import { promoFrom, promoState } from "./pricing-promo";

/**
 * Starts and ends on the same day, to show that both ends count.
 */
const promo = promoFrom('{"active": true, "startDate": "2027-11-26", "endDate": "2027-11-26"}');

// `Date` counts months from 0, so 10 is November. The times are local: the last millisecond of the
// 26th is live, the midnight after it isn't.
it.each([
  ["live", promo, new Date(2027, 10, 26)],
  ["live", promo, new Date(2027, 10, 26, 23, 59, 59, 999)],
  ["scheduled", promo, new Date(2027, 10, 27)],
  ["scheduled", promo, new Date(2027, 10, 25, 23, 59)],
  ["scheduled", { ...promo, endDate: "" }, new Date(2027, 10, 26)],
  ["scheduled", { ...promo, startDate: "" }, new Date(2027, 10, 26)],
  ["inactive", { ...promo, active: false }, new Date(2027, 10, 26)],
])("is %s with %o at %s", (state, shown, now) => expect(promoState(shown, now)).toBe(state));

it("lays what is stored over the defaults and keeps what it doesn't know", () => {
  expect(promoFrom('{"label": "Spring", "code": "S27"}')).toEqual({ ...promoFrom(null), label: "Spring", code: "S27" });
  // Text that can't be parsed gives the defaults and doesn't throw.
  expect(promoFrom("not JSON")).toEqual(promoFrom(null));
});
