/*
 * Projects an account that earns a fixed monthly rate, takes in a contribution and pays out a
 * share, and sums up the result. One loop carries the compound balance and a simple total side by
 * side, and their difference is the advantage of compounding. The milestones are looked up
 * afterwards in the finished rows.
 */
import { money, rounded } from "~/tools/calculator/figures";

interface Plan {
  capital: number;
  /** Each month, in percent. */
  returnPercent: number;
  contribution: number;
  /** The share that is taken out each month, in percent. */
  withdrawalPercent: number;
  months: number;
}

interface MonthRow {
  month: number;
  starting: number;
  profit: number;
  contribution: number;
  withdrawal: number;
  ending: number;
}

interface Milestone {
  label: string;
  month: number;
  threshold: number;
}

export interface Growth {
  rows: MonthRow[];
  finalBalance: number;
  totalProfit: number;
  /** Includes the starting capital. */
  totalContributions: number;
  totalWithdrawals: number;
  totalReturnPct: number;
  milestones: Milestone[];
  /** The final balance if profits earned nothing themselves. */
  simpleTotal: number;
  compoundAdvantage: number;
}

/**
 * Ascending, so the milestones come out in the order in which a growing balance reaches them.
 */
const thresholds = [10_000, 25_000, 50_000, 100_000, 250_000, 500_000, 1_000_000];

const toCents = (amount: number) => rounded(amount, 2);

/** "$25,000.00", "$250.0K", "$1.00M" */
export function shortMoney(amount: number): string {
  // The larger limit is tested first, as a million would also pass the one for thousands. 250,000
  // becomes 250 with one decimal, "$250.0K".
  if (amount >= 1_000_000) return `${money(amount / 1_000_000)}M`;
  return amount >= 100_000 ? `${money(amount / 1000, 1)}K` : money(amount);
}

/**
 * Follows an account month by month. Only the rows are rounded, not what is computed with. A contribution earns from
 * the month after it on.
 */
export function projectGrowth({
  capital,
  returnPercent,
  contribution,
  withdrawalPercent,
  months,
}: Plan): Growth | null {
  // Written as a negation so that NaN is refused too. It also keeps the division by capital below
  // from dividing by zero.
  if (!(capital > 0)) return null;
  const [rate, share] = [returnPercent / 100, withdrawalPercent / 100];
  const rows: MonthRow[] = [];
  let balance = capital;
  let totalProfit = 0;
  let totalContributions = capital;
  let totalWithdrawals = 0;
  let simpleTotal = capital;
  for (let month = 1; month <= months; month++) {
    const starting = balance;
    const profit = starting * rate;
    // The share is taken after the profit but before the contribution: 5,000 at 5% with 10%
    // withdrawn gives 10% of 5,250, which is 525.
    const withdrawal = (starting + profit) * share;
    balance = starting + profit + contribution - withdrawal;
    totalProfit += profit;
    totalContributions += contribution;
    totalWithdrawals += withdrawal;
    // Profit is reckoned on the starting capital each month, however large the total has become.
    simpleTotal = simpleTotal + capital * rate + contribution;
    // Here the contribution is already in the total, so the share is taken from it as well, unlike
    // in the balance above.
    simpleTotal -= simpleTotal * share;
    rows.push({
      month,
      starting: toCents(starting),
      profit: toCents(profit),
      contribution,
      withdrawal: toCents(withdrawal),
      ending: toCents(balance),
    });
  }
  return {
    rows,
    finalBalance: balance,
    totalProfit,
    totalContributions,
    totalWithdrawals,
    totalReturnPct: ((balance - capital) / capital) * 100,
    milestones: thresholds.flatMap((threshold) => {
      // A threshold counts if the capital was below it and the unrounded final balance reaches it.
      // The month is that of the first row whose ending, in cents, is high enough.
      const row = capital < threshold && threshold <= balance && rows.find(({ ending }) => ending >= threshold);
      return row ? [{ label: shortMoney(threshold), month: row.month, threshold }] : [];
    }),
    simpleTotal,
    compoundAdvantage: balance - simpleTotal,
  };
}
