/*
 * Checks the monthly projection, the shortened amounts and the reading of typed numbers against
 * fixed results. The projection cases lay a small change over one shared plan and compare the
 * amounts as formatted text, so they are exact to the cent without depending on floating-point
 * tails. Further cases cover what that text would not show: the rounded rows, the null result and
 * the rule for milestones.
 */
import { expect, it } from "vitest";
import { boundNumber, typedWithin } from "~/tools/calculator/bound-number";
import { figure, money } from "~/tools/calculator/figures";
import { projectGrowth, shortMoney } from "./growth";

/**
 * Without a change, 5,000 grows to 5,000 × 1.05^12 = 8,979.28, while simple profit adds 250 twelve
 * times and ends at 8,000.
 */
const plan = { capital: 5000, returnPercent: 5, contribution: 0, withdrawalPercent: 0, months: 12 };

it.each([
  [{}, ["$8,979.28", "$3,979.28", "$5,000.00", "$0.00", "$8,000.00"], "79.6", []],
  [{ capital: 10_000, returnPercent: 3 }, ["$14,257.61", "$4,257.61", "$10,000.00", "$0.00", "$13,600.00"], "42.6", []],
  [
    { contribution: 500, months: 24 },
    ["$38,376.50", "$21,376.50", "$17,000.00", "$0.00", "$23,000.00"],
    "667.5",
    ["$10,000.00 in 6", "$25,000.00 in 18"],
  ],
  [{ withdrawalPercent: 10 }, ["$2,536.01", "$2,239.99", "$5,000.00", "$4,703.97", "$3,026.68"], "-49.3", []],
])("projects a plan with %o", (change, amounts, totalReturn, milestones) => {
  // The change is spread last, so its fields win over those of the shared plan.
  const growth = projectGrowth({ ...plan, ...change });
  if (!growth) throw new Error("no result");
  const { finalBalance, totalProfit, totalContributions, totalWithdrawals, simpleTotal } = growth;
  expect(
    [finalBalance, totalProfit, totalContributions, totalWithdrawals, simpleTotal].map((one) => money(one)),
  ).toEqual(amounts);
  expect(figure(growth.totalReturnPct, 1)).toBe(totalReturn);
  expect(growth.milestones.map(({ label, month }) => `${label} in ${month}`)).toEqual(milestones);
});

// 5% of 1,000.01 is 50.0005, which the row gives as 50, and the ending 1,050.0105 becomes
// 1,050.01.
it("rounds the rows and nothing else", () => {
  const { rows = [] } = projectGrowth({ ...plan, capital: 1000.01, months: 2 }) ?? {};
  expect(rows.map(({ starting, profit, ending }) => [starting, profit, ending])).toEqual([
    [1000.01, 50, 1050.01],
    [1050.01, 52.5, 1102.51],
  ]);
});

it("gains the withdrawn share of a contribution in the first month, and has no result without capital", () => {
  // The account ends at 5,250 + 100 − 525 = 4,825. The simple total loses 10% of 5,350, the
  // contribution included, and ends at 4,815, so the gap is 10.
  const growth = projectGrowth({ ...plan, contribution: 100, withdrawalPercent: 10, months: 1 });
  expect(growth?.compoundAdvantage).toBeCloseTo(10, 9);
  expect(projectGrowth({ ...plan, capital: 0 })).toBeNull();
});

it("counts a threshold as a milestone only on the way from below it", () => {
  // Starting at exactly 10,000 rules out that threshold, and about 186,800 after 60 months falls
  // short of 250,000.
  const growth = projectGrowth({ ...plan, capital: 10_000, months: 60 });
  expect(growth?.milestones.map(({ threshold }) => threshold)).toEqual([25_000, 50_000, 100_000]);
});

it.each([
  [99_999.99, "$99,999.99"],
  [100_000, "$100.0K"],
  [1_000_000, "$1.00M"],
])("shortens %d to %s", (amount, text) => expect(shortMoney(amount)).toBe(text));

it.each<[string, number, number, boolean, number]>([
  ["0", 0, 100, false, 0],
  ["100", 0, 100, false, 100],
  ["2,5", 0, 100, false, 2.5],
  ["150", 0, 100, false, 7],
  ["", 0, 100, false, 7],
  ["12.7", 1, 120, true, 12],
  ["0", 1, 120, true, 7],
  // Isn't read as 1 month: a comma can also stand for a decimal point, so the old number stays.
  ["1,200", 1, 120, true, 7],
  ["121", 1, 120, true, 7],
])("keeps %o as typed, and takes it within %d and %d", (text, min, max, isWhole, value) => {
  // 7 is the number held before typing. Where it comes back, the text was refused as a value, yet
  // the text itself is still kept as typed.
  expect(typedWithin(boundNumber(7), text, min, max, isWhole)).toEqual({ text, value });
});
