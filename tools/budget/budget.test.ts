/*
 * Runs planBudget on whole sets of finances and compares what people would read: amounts, months
 * and the breakdown as one line of text. Further cases cover finances that give no budget, and the
 * limits at which shortDollars changes its unit.
 */
import { expect, it } from "vitest";
import { money } from "~/tools/calculator/figures";
import { planBudget, shortDollars } from "./budget";

/**
 * Each case overrides only the fields it is about; the rest comes from here.
 */
const finances = { income: 4000, expenses: 2800, savings: 0, tolerance: "moderate" as const };

// In the second case 5% of 1,200 is 60, and the risk is 1% of the 2,000 saved. The first target is
// already met; the others lack 3,000 and 8,000, so 50 and, rounded up, 134 months.
it.each([
  [{}, "$120.00", "$2.40", [9, 42, 84], "Expenses $2,800, Savings $1,080, Trading Fund $120"],
  [
    { tolerance: "conservative" as const, savings: 2000 },
    "$60.00",
    "$20.00",
    [0, 50, 134],
    "Expenses $2,800, Savings $1,140, Trading Fund $60",
  ],
  [
    { income: 25_000, expenses: 5000, tolerance: "conservative" as const },
    "$500.00",
    "$5.00",
    [2, 10, 20],
    "Expenses $5,000, Savings $19.5K, Trading Fund $500",
  ],
  // An allocation of $0.40 is rounded to nothing.
  [{ income: 4, expenses: 0 }, "$0.00", "$0.00", [null, null, null], "Savings $4"],
])("plans a budget for %o", (change, allocation, risk, months, breakdown) => {
  const budget = planBudget({ ...finances, ...change });
  expect(budget && [money(budget.recommendedAllocation), money(budget.riskAmount)]).toEqual([allocation, risk]);
  expect(budget?.timeline.map((entry) => entry.months)).toEqual(months);
  expect(budget?.breakdown.map(({ label, value }) => `${label} ${shortDollars(value)}`).join(", ")).toBe(breakdown);
});

it.each([{ expenses: 4000 }, { expenses: 5000 }, { income: 0, expenses: 0 }, { income: -5, expenses: -10 }])(
  "has none for %o",
  (change) => expect(planBudget({ ...finances, ...change })).toBeNull(),
);

it.each([
  [9999, "$9,999"],
  [10_000, "$10.0K"],
  [1_500_000, "$1.5M"],
])("shortens %d to %s", (amount, text) => expect(shortDollars(amount)).toBe(text));
