/*
 * Takes the capital, return, period, contribution and withdrawal, and shows how the account would
 * grow. The state holds only what was entered; each render reads numbers from it and passes them
 * to `projectGrowth`, so no stored result can lag behind the fields. The one growth object feeds
 * the main result, the totals and the details below, and all three are left out while there is
 * none.
 */
import { ChartNoAxesCombined } from "lucide-react";
import { useState } from "react";
import { BoundNumberField, boundNumber } from "~/tools/calculator/bound-number";
import { Calculator } from "~/tools/calculator/calculator";
import { figure, money } from "~/tools/calculator/figures";
import { MainResult, type ResultRow, ResultRows } from "~/tools/calculator/results";
import { ToolHeader } from "~/tools/calculator/tool-header";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { amountIn, numberIn } from "~/ui/form/typed-number";
import { shortPrice } from "~/ui/format/prices";
import { type Growth, projectGrowth } from "./growth";
import { GrowthDetails } from "./growth-details";

/**
 * Only a count of exactly 1 is singular, as in "After 1 month".
 */
const monthsOf = (count: number) => (count === 1 ? "month" : "months");

export function CompoundTool() {
  // The dollar fields and the withdrawal keep their text as typed, so that a half-finished entry
  // isn't rewritten. `amountIn` and `numberIn` read it anew on each render.
  const [capital, setCapital] = useState("5000");
  const [contribution, setContribution] = useState("0");
  const [withdrawal, setWithdrawal] = useState("0");
  // Holds an object, not a text: the projection reads its `value`, while the field gets and
  // replaces the whole. The starting values match the example in the page's texts: 5000 × 1.05^12
  // = 8,979.28.
  const [monthlyReturn, setMonthlyReturn] = useState(boundNumber(5));
  // The slider spans less than the field's own limits, 6 to 60 months against 1 to 120. The return
  // is set up likewise, with 1 to 20% against 0 to 100%.
  const [period, setPeriod] = useState(boundNumber(12));
  const months = period.value;
  // Can come back without a growth, so each use below checks it first. The return is passed as a
  // percentage: 5 means 5%, not 0.05.
  const growth = projectGrowth({
    capital: amountIn(capital),
    returnPercent: monthlyReturn.value,
    contribution: amountIn(contribution),
    withdrawalPercent: numberIn(withdrawal),
    months,
  });

  return (
    <>
      <ToolHeader
        icon={ChartNoAxesCombined}
        title="Compound Growth Calculator"
        line="Project account growth with compounding returns"
      />
      <Calculator
        inputs={
          <>
            <LabelledNumber
              label="Starting Capital"
              before="$"
              isAmount
              placeholder="5000"
              value={capital}
              onChange={setCapital}
            />
            <LabelledNumber
              label="Monthly Contribution (optional)"
              before="$"
              isAmount
              placeholder="0"
              value={contribution}
              onChange={setContribution}
            />
            <BoundNumberField
              label="Monthly Return (%)"
              after="%"
              number={monthlyReturn}
              onChange={setMonthlyReturn}
              min={0}
              max={100}
              slider={{ min: 1, max: 20, step: 0.5 }}
              presets={[3, 5, 8, 10].map((percent) => [percent, `${percent}%`])}
            />
            <BoundNumberField
              label="Time Period (Months)"
              number={period}
              onChange={setPeriod}
              min={1}
              max={120}
              isWhole
              slider={{ min: 6, max: 60, step: 1 }}
              presets={[12, 24, 36, 48].map((count) => [count, `${count}mo`])}
            />
            <LabelledNumber
              label="Monthly Withdrawal Rate (optional, % taken out each month)"
              after="%"
              placeholder="0"
              value={withdrawal}
              onChange={setWithdrawal}
            />
          </>
        }
        result={
          growth && (
            <MainResult
              caption="Projected Final Balance"
              value={money(growth.finalBalance)}
              note={`After ${months} ${monthsOf(months)} at ${shortPrice(monthlyReturn.value)}% monthly`}
            />
          )
        }
      >
        {growth && <Totals growth={growth} months={months} />}
      </Calculator>
      {growth && <GrowthDetails growth={growth} capital={amountIn(capital)} />}
    </>
  );
}

/**
 * The third item is a class that colours the figure. `Totals` adds this row only when the sum is
 * above 0, so an account without withdrawals gets no row of $0.00.
 */
const withdrawn = (amount: number): ResultRow => ["Total Withdrawn", money(amount), "text-sell"];

/**
 * Rendered only when there is a growth, so it needs no empty case. The plus is put before the
 * return here because `figure` writes no sign for positive numbers: 79.586 becomes "+79.6%". The
 * sentence about the extra amount appears only if compounding comes out ahead of simple returns.
 */
function Totals({ growth, months }: { growth: Growth; months: number }) {
  const { totalProfit, totalContributions, totalReturnPct, totalWithdrawals, compoundAdvantage } = growth;
  return (
    <>
      <ResultRows
        rows={[
          ["Total Profit", money(totalProfit)],
          ["Total Contributed", money(totalContributions)],
          ["Total Return", `${totalReturnPct >= 0 ? "+" : ""}${figure(totalReturnPct, 1)}%`],
          ...(totalWithdrawals > 0 ? [withdrawn(totalWithdrawals)] : []),
        ]}
      />
      <section aria-labelledby="compound-or-simple" className="flex flex-col gap-2">
        <h3 id="compound-or-simple" className="text-sm font-semibold text-foreground">
          Compound vs Simple Returns
        </h3>
        <ResultRows
          rows={[
            ["With Compounding", money(growth.finalBalance)],
            ["Simple Returns (No Compounding)", money(growth.simpleTotal)],
          ]}
        />
        {compoundAdvantage > 0 && (
          <p className="text-sm text-pretty wrap-anywhere text-muted-foreground">
            Compounding earns you an extra <strong className="text-buy">{money(compoundAdvantage)}</strong> over{" "}
            {months} {monthsOf(months)}. That is the power of reinvesting your profits.
          </p>
        )}
      </section>
    </>
  );
}
