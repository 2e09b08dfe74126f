import { figure, money, rounded } from "~/tools/calculator/figures";

interface RiskProfile {
  label: string;
  /** The share of the disposable income, in percent. */
  pct: number;
  /** The most that is recommended, in dollars a month. */
  maxStart?: number;
  riskPerTrade: number;
  description: string;
}

export const riskProfiles = {
  conservative: {
    label: "Conservative",
    pct: 0.05,
    maxStart: 500,
    riskPerTrade: 0.01,
    description: "5% of disposable income, max $500 to start",
  },
  moderate: { label: "Moderate", pct: 0.1, riskPerTrade: 0.02, description: "10% of disposable income" },
  aggressive: { label: "Aggressive", pct: 0.2, riskPerTrade: 0.03, description: "20% of disposable income" },
} satisfies Record<string, RiskProfile>;

export type RiskTolerance = keyof typeof riskProfiles;

export const profileOf = (tolerance: RiskTolerance): RiskProfile => riskProfiles[tolerance];

const targets = [1000, 5000, 10_000];

interface Finances {
  income: number;
  expenses: number;
  savings: number;
  tolerance: RiskTolerance;
}

interface Budget {
  disposableIncome: number;
  /** Dollars a month, without cents. */
  recommendedAllocation: number;
  riskAmount: number;
  /** The months until an account has reached each size: 0 if it has, null if it never will. */
  timeline: { target: number; months: number | null }[];
  /** Where the income goes. Parts that take nothing are left out. */
  breakdown: { label: "Expenses" | "Savings" | "Trading Fund"; value: number }[];
}

/** What can be set aside for trading; null when nothing of the income is left. */
export function planBudget({ income, expenses, savings, tolerance }: Finances): Budget | null {
  const disposableIncome = Math.max(income - expenses, 0);
  if (!(income > 0 && disposableIncome > 0)) return null;
  const { pct, maxStart = Number.POSITIVE_INFINITY, riskPerTrade } = profileOf(tolerance);
  const allocation = rounded(Math.min(disposableIncome * pct, maxStart));
  const segments: Budget["breakdown"] = [
    { label: "Expenses", value: expenses },
    { label: "Savings", value: Math.max(disposableIncome - allocation, 0) },
    { label: "Trading Fund", value: allocation },
  ];
  return {
    disposableIncome,
    recommendedAllocation: allocation,
    riskAmount: (savings > 0 ? savings : allocation) * riskPerTrade,
    timeline: targets.map((target) => ({
      target,
      months: allocation > 0 ? Math.ceil(Math.max(target - savings, 0) / allocation) : null,
    })),
    breakdown: segments.filter(({ value }) => value > 0),
  };
}

/**
 * Writes "$1,000", "$10.0K" or "$1.5M". The growth calculator has a function of its own, which shortens only larger
 * amounts.
 */
export function shortDollars(amount: number): string {
  if (amount >= 1_000_000) return `$${figure(amount / 1_000_000, 1)}M`;
  return amount >= 10_000 ? `$${figure(amount / 1000, 1)}K` : money(amount, 0);
}
