/*
 * Draws the parts of a month's income as a stacked bar with a legend. The bar is hidden from
 * assistive technology, and the legend gives the same amounts as text. Parts below half a percent
 * are left out of the bar but stay in the legend.
 */
import { plainFigure } from "~/tools/calculator/figures";
import { type planBudget, shortDollars } from "./budget";

/**
 * The keys are the labels from planBudget, so a renamed label has to change here too.
 */
const colours = { Expenses: "bg-muted-foreground/50", Savings: "bg-primary/40", "Trading Fund": "bg-buy" };

interface IncomeBreakdownProps {
  /**
   * Has to be above zero, as it is whenever planBudget returns a budget: widths are shares of it,
   * such as 2,800 of 4,000 for 70%.
   */
  income: number;
  breakdown: NonNullable<ReturnType<typeof planBudget>>["breakdown"];
}

/** Where a month's income goes. */
export const IncomeBreakdown = ({ income, breakdown }: IncomeBreakdownProps) => (
  <section aria-labelledby="income-breakdown">
    <h3 id="income-breakdown" className="mb-2 text-sm font-semibold text-foreground">
      Monthly Income Breakdown
    </h3>
    <div aria-hidden className="flex h-6 overflow-hidden rounded-sm bg-muted">
      {breakdown
        .map((segment) => ({ ...segment, percent: (segment.value / income) * 100 }))
        .filter(({ percent }) => percent >= 0.5)
        .map(({ label, value, percent }) => (
          <div
            key={label}
            title={`${label}: ${shortDollars(value)} (${plainFigure(percent, 1)}%)`}
            className={colours[label]}
            style={{ width: `${percent}%` }}
          />
        ))}
    </div>
    <ul className="mt-2 flex flex-wrap gap-x-4 gap-y-1 text-xs text-muted-foreground">
      {breakdown.map(({ label, value }) => (
        <li key={label} className="flex items-center gap-1.5">
          <span aria-hidden className={`size-2.5 rounded-sm ${colours[label]}`} />
          {label}: {shortDollars(value)}
        </li>
      ))}
    </ul>
  </section>
);
