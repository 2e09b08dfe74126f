/*
 * Checks counts, money and percentages as readers see them. Each row calls its formatter while the
 * table is built, so the test itself only compares two texts.
 */
import { expect, it } from "vitest";
import { counted } from "./counts";
import { accountMoney, dollars, signedAmount } from "./money";
import { plainPercent, signedPercent } from "./percent";

// A value that rounds to zero must lose its minus: -0.001 gives "+0.00". The stored 71.05 and the
// computed 27 / 38 must both show 71.1%, or one share would differ between pages.
it.each([
  [counted(1, "signal"), "1 signal"],
  [counted(0, "signal"), "0 signals"],
  [counted(199_758, "signal"), "199,758 signals"],
  [counted(2, "person", "people"), "2 people"],
  [dollars(1204.5), "$1,204.50"],
  [dollars(10_000, 0), "$10,000"],
  [signedAmount(-1240.5), "-1,240.50"],
  [signedAmount(-0.001), "+0.00"],
  [accountMoney(12_480.5, "USD"), "$12,480.50"],
  [accountMoney(980.1254, "EUR"), "EUR 980.125"],
  [accountMoney(980.1254, "EUR", 2), "EUR 980.13"],
  [plainPercent(54.3), "54%"],
  [plainPercent(-0.04, 1), "0.0%"],
  [plainPercent(71.05, 1), "71.1%"],
  [plainPercent((27 / 38) * 100, 1), "71.1%"],
  [plainPercent(null), "—"],
  [signedPercent(1.005), "+1.00%"],
  [signedPercent(0), "+0.00%"],
  [signedPercent(-0.4), "-0.40%"],
  [signedPercent(-0.001), "+0.00%"],
])("writes %s", (text, expected) => expect(text).toBe(expected));
