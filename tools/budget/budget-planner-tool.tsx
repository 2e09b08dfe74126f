/*
 * Turns typed finances and a chosen risk tolerance into a monthly trading budget. The component
 * keeps the raw field texts and the choices as state, and works out the numbers and the plan anew
 * on each render, so results can't lag behind the inputs. A plan of null shows a prompt instead of
 * the main figure and hides the details below it. Otherwise the same plan feeds the main result,
 * the rows, the income bar and the target times.
 */
import { CalendarRange, Shield, TrendingUp, Wallet } from "lucide-react";
import { useState } from "react";
import { Calculator } from "~/tools/calculator/calculator";
import { ChoiceRow } from "~/tools/calculator/choices";
import { money } from "~/tools/calculator/figures";
import { MainResult, NoResult, ResultRows } from "~/tools/calculator/results";
import { ToolHeader } from "~/tools/calculator/tool-header";
import { cn } from "~/ui/cn";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { amountIn } from "~/ui/form/typed-number";
import { planBudget, profileOf, type RiskTolerance, riskProfiles, shortDollars } from "./budget";
import { type EmergencyFund, EmergencyNotice, emergencyFunds } from "./emergency-notice";
import { IncomeBreakdown } from "./income-breakdown";
import { TargetTimes } from "./target-times";

/**
 * Writes a share as a whole percentage: 0.05 becomes "5%". Rounding also hides floating-point
 * remainders, but a share such as 0.015 would read "2%", so finer shares in the profiles need
 * another format.
 */
const inWords = (share: number) => `${Math.round(share * 100)}%`;

export function BudgetPlannerTool() {
  // The fields keep their text, not a number, so that what is being typed stays as it is. Empty
  // fields show their placeholders, which take no part in the calculation.
  const [incomeText, setIncome] = useState("");
  const [expensesText, setExpenses] = useState("");
  const [savingsText, setSavings] = useState("");
  // Reaches only its own choice row and the notice. It is not passed to planBudget, so changing it
  // leaves the figures alone.
  const [fund, setFund] = useState<EmergencyFund>("none");
  const [tolerance, setTolerance] = useState<RiskTolerance>("moderate");
  const [income, savings] = [amountIn(incomeText), amountIn(savingsText)];
  // With 4,000 of income, 2,800 of expenses and moderate tolerance, 1,200 is left and 10% of it,
  // $120, is recommended. Null when the income is not positive or the expenses use it up, so each
  // use below has to check first.
  const budget = planBudget({ income, expenses: amountIn(expensesText), savings, tolerance });
  // Only the conservative profile has a maxStart, so the note on a cap can't appear for the
  // others. An income of 25,000 with expenses of 5,000 leaves 20,000; 5% would be 1,000, but 500
  // is recommended and the note adds "(capped at $500)".
  const { pct, maxStart, riskPerTrade } = profileOf(tolerance);

  return (
    <>
      <ToolHeader
        icon={CalendarRange}
        title="Trading Budget Planner"
        line="Plan responsible capital allocation for trading"
      />
      <Calculator
        label="Your Trading Budget"
        inputs={
          <>
            <p className="text-sm text-muted-foreground">Responsible capital allocation based on your real finances</p>
            <LabelledNumber
              label="Monthly Income (after tax)"
              before="$"
              isAmount
              placeholder="4,000"
              value={incomeText}
              onChange={setIncome}
            />
            <LabelledNumber
              label="Monthly Expenses"
              before="$"
              isAmount
              placeholder="2,800"
              value={expensesText}
              onChange={setExpenses}
              help="Rent, food, utilities, insurance, debt payments, subscriptions"
            />
            <ChoiceRow
              label="Emergency Fund Status"
              value={fund}
              options={emergencyFunds}
              phoneColumns={2}
              onChange={setFund}
              help="Months of expenses saved in an accessible account"
            />
            <LabelledNumber
              label="Existing Trading Savings"
              before="$"
              isAmount
              placeholder="0"
              value={savingsText}
              onChange={setSavings}
              help="Capital you already have set aside for trading"
            />
            <ToleranceChoice value={tolerance} onChange={setTolerance} />
          </>
        }
        notice={<EmergencyNotice fund={fund} />}
        result={
          budget ? (
            <MainResult
              caption="Recommended Monthly Trading Allocation"
              value={`${money(budget.recommendedAllocation)}/mo`}
              note={`${inWords(pct)} of ${shortDollars(budget.disposableIncome)} disposable income${
                maxStart && budget.recommendedAllocation >= maxStart ? ` (capped at ${shortDollars(maxStart)})` : ""
              }`}
            />
          ) : (
            <NoResult icon={Wallet} text="Enter your income and expenses to see your recommended trading budget" />
          )
        }
      >
        {budget && (
          <>
            <ResultRows
              rows={[
                ["Disposable Income", money(budget.disposableIncome)],
                [`Risk per Trade (${inWords(riskPerTrade)})`, money(budget.riskAmount)],
                ["Current Trading Savings", money(savings)],
              ]}
            />
            <IncomeBreakdown income={income} breakdown={budget.breakdown} />
            <TargetTimes timeline={budget.timeline} allocation={budget.recommendedAllocation} savings={savings} />
          </>
        )}
      </Calculator>
    </>
  );
}

/**
 * Needs the same keys as riskProfiles, since the choice below looks up each profile here. The
 * const assertion keeps the pairs as tuples, so that icon and class come out with their own types.
 * Two profiles share an icon and differ in colour.
 */
const toleranceLooks = {
  conservative: [Shield, "text-buy"],
  moderate: [TrendingUp, "text-primary"],
  aggressive: [TrendingUp, "text-sell"],
} as const;

/**
 * Holds no state: the pressed button follows from value, and a click hands the key to the parent.
 * The buttons come in the order in which riskProfiles lists its keys, and aria-pressed tells
 * assistive technology which one is chosen.
 */
function ToleranceChoice({ value, onChange }: { value: RiskTolerance; onChange: (value: RiskTolerance) => void }) {
  return (
    <fieldset className="space-y-2">
      <legend className="mb-1.5 text-xs leading-none font-medium text-muted-foreground">Risk Tolerance</legend>
      {(Object.keys(riskProfiles) as RiskTolerance[]).map((key) => {
        // Object.keys is typed as plain strings, so the cast on the list of keys is what lets this
        // lookup and the next one compile.
        const [Icon, colour] = toleranceLooks[key];
        const { label, description } = riskProfiles[key];
        return (
          <button
            key={key}
            type="button"
            aria-pressed={key === value}
            onClick={() => onChange(key)}
            className={cn(
              "flex min-h-12 w-full items-center gap-3 rounded-lg border px-3 py-2 text-left outline-hidden transition-colors focus-visible:ring-2 focus-visible:ring-ring",
              key === value ? "border-foreground/60 bg-secondary" : "hover:bg-secondary/60",
            )}
          >
            <Icon aria-hidden className={cn("size-4.5 shrink-0", colour)} />
            <span>
              <span className="block text-sm font-semibold text-foreground">{label}</span>
              <span className="block text-xs text-muted-foreground">{description}</span>
            </span>
          </button>
        );
      })}
    </fieldset>
  );
}
