/*
 * Checks pipValueOf together with pipValueText, so that a wrong value and a wrong number of
 * decimals both show up as a wrong string. The cases use the real instrument table, whose rates
 * are therefore part of the expected figures.
 */
import { expect, it } from "vitest";
import type { AccountCurrency } from "~/tools/forex/account-currencies";
import { type Instrument, inDollars, instruments } from "~/tools/forex/instruments";
import { pipValueOf, pipValueText } from "./pip-value";

const instrument = (label: string) => instruments.find((one) => one.label === label) as Instrument;

// USD/JPY in dollars: 0.01 × 100,000 = 1000 yen, divided by 154.5 is $6.4725. The value per lot
// stays the same whatever the lots.
it.each<[string, number, AccountCurrency, string, string, number]>([
  ["EUR/USD", 1, "USD", "$10.0000", "$10.0000", 100_000],
  ["EUR/USD", 0.01, "USD", "$0.100000", "$10.0000", 1000],
  ["EUR/USD", 10, "USD", "$100.00", "$10.0000", 1_000_000],
  ["EUR/USD", 1, "JPY", "¥1545", "¥1545", 100_000],
  ["EUR/USD", 1, "CHF", "CHF 8.8500", "CHF 8.8500", 100_000],
  ["USD/JPY", 1, "USD", "$6.4725", "$6.4725", 100_000],
  ["USD/JPY", 1, "JPY", "¥1000", "¥1000", 100_000],
  ["USD/JPY", 0.0001, "JPY", "¥0.10", "¥1000", 10],
  ["XAU/USD", 1, "USD", "$1.0000", "$1.0000", 100],
  ["XAG/USD", 1, "USD", "$5.0000", "$5.0000", 5000],
])("values a pip of %s with %d lots in %s", (label, lots, account, whole, perLot, units) => {
  const result = pipValueOf(instrument(label), lots, account);
  expect(result && pipValueText(result.pipValue, account)).toBe(whole);
  expect(result && pipValueText(result.perLot, account)).toBe(perLot);
  expect(result?.units).toBeCloseTo(units, 6);
});

it("has one price for each currency: every pair's rate follows from those of its two", () => {
  const pairs = instruments.filter(({ group }) => group !== "Metals");
  // Dividing the two dollar prices must give the pair's rate to within 1%.
  for (const { label, rate, base, quote } of pairs)
    expect(Math.abs(rate / (inDollars(base) / inDollars(quote)) - 1), label).toBeLessThan(0.01);
});

// NaN fails every comparison, so the guard has to ask for lots > 0.
it.each([0, -1, Number.NaN])("has no value for %d lots", (lots) => {
  expect(pipValueOf(instrument("EUR/USD"), lots, "USD")).toBeNull();
});
