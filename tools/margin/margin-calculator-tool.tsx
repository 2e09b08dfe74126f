/*
 * Lets the user enter a position and shows the margin it ties up. The inputs live in the state of
 * `MarginCalculatorTool`; on every render they are turned into numbers and passed to `marginOf`,
 * whose result feeds the main figure, the rows in `Figures` and the formula. Without a valid lot
 * size that result is null, and a hint takes the place of the figures. The balance is optional and
 * only adds the free margin, the margin level and a possible warning.
 */
import { CircleDollarSign, TriangleAlert } from "lucide-react";
import { useState } from "react";
import { Calculator } from "~/tools/calculator/calculator";
import { ChoiceRow, OptionSelect, Presets } from "~/tools/calculator/choices";
import { figure, money, plainFigure } from "~/tools/calculator/figures";
import { FormulaBox } from "~/tools/calculator/formula-box";
import { MainResult, NoResult, type ResultRow, ResultRows } from "~/tools/calculator/results";
import { ToolHeader } from "~/tools/calculator/tool-header";
import { WarningBox } from "~/tools/calculator/warning-box";
import { type AccountCurrency, accountCurrencies, accountSymbols } from "~/tools/forex/account-currencies";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { amountIn, numberIn } from "~/ui/form/typed-number";
import { marginOf } from "./margin";
import { baseInDollars, inDollars, type MarginPair, marginPairs } from "./margin-pairs";

/**
 * The label is both the value and the text of an option, because the component finds the pair by
 * its label again. Labels in `marginPairs` therefore have to be unique.
 */
const pairsOf = (group: MarginPair["group"]) =>
  marginPairs.filter((pair) => pair.group === group).map(({ label }): [string, string] => [label, label]);
/**
 * Built once when the module loads. A new group in `MarginPair` needs an entry here, or its pairs
 * can't be chosen. The metals have no heading of their own: gold is filed under "Major" and silver
 * under "Minor" in the table.
 */
const pairGroups = {
  "Major Pairs": pairsOf("Major"),
  "Minor Pairs": pairsOf("Minor"),
  "Exotic Pairs": pairsOf("Exotic"),
};
/**
 * `OptionSelect` takes its options by group, so the currencies are wrapped in a single one.
 */
const currencyGroups = { "": accountCurrencies.map((code): [string, string] => [code, code]) };
const lotPresets = [
  [0.01, "Micro (0.01)"],
  [0.1, "Mini (0.10)"],
  [1, "Standard (1.00)"],
] as const;
/**
 * The choices from 200 upwards bring up the note about high leverage below the row. The texts of
 * the page name 1:10 and 1:500 as the limits, so they have to follow a change at either end.
 */
const leverages = [10, 30, 50, 100, 200, 500];

/**
 * The formula at the end shows the worth of the base in the account's currency as its exchange
 * rate, not the rate in the table. For USD/JPY and a dollar account that is 1 / 1 = 1 rather than
 * 154.5. It is rounded to four decimals for display, so working the line out by hand can differ
 * slightly from the margin shown, which uses the unrounded rate.
 */
export function MarginCalculatorTool() {
  const [label, setLabel] = useState("EUR/USD");
  const [account, setAccount] = useState<AccountCurrency>("USD");
  // Kept as the text that was typed, so that a half-finished entry isn't reformatted. The presets
  // write into the same state, with two decimals.
  const [lotText, setLotText] = useState("1.00");
  const [balanceText, setBalanceText] = useState("");
  const [leverage, setLeverage] = useState(100);

  // The cast holds because the label starts as a pair of the table and changes only to options
  // made from that table. Whoever removes EUR/USD there must change the initial state too.
  const pair = marginPairs.find((one) => one.label === label) as MarginPair;
  const lots = numberIn(lotText);
  // One lot of EUR/USD at 1:100 in dollars gives 1 × 100,000 × 1.085 = 108,500 of position and
  // 1,085 of margin. Lots of zero or less give null, which switches off everything that depends on
  // a result.
  const margin = marginOf({ pair, lots, leverage, account, balance: amountIn(balanceText) });
  // Only formats and converts nothing: `marginOf` has already worked out its amounts in the
  // account's currency.
  const inAccount = (amount: number) => money(amount, 2, accountSymbols[account]);

  return (
    <>
      <ToolHeader icon={CircleDollarSign} title="Margin Calculator" line="Calculate required margin for any position" />
      <Calculator
        inputs={
          <>
            <div className="grid grid-cols-[3fr_2fr] gap-3">
              <OptionSelect
                id="margin-pair"
                label="Currency Pair"
                value={label}
                groups={pairGroups}
                onChange={setLabel}
              />
              <OptionSelect
                id="margin-acct-currency"
                label="Account Currency"
                value={account}
                groups={currencyGroups}
                onChange={(code) => setAccount(code as AccountCurrency)}
              />
            </div>
            <div className="space-y-2">
              <LabelledNumber
                id="margin-lot-size"
                label="Lot Size"
                placeholder="1.00"
                value={lotText}
                onChange={setLotText}
              />
              <Presets
                name="Lot Size"
                value={lots}
                presets={lotPresets}
                onChoose={(size) => setLotText(size.toFixed(2))}
              />
            </div>
            <LabelledNumber
              id="margin-balance"
              label="Account Balance (optional)"
              placeholder="e.g. 10000"
              isAmount
              value={balanceText}
              onChange={setBalanceText}
              help="Enter your balance to see free margin and margin level."
            />
            <div className="space-y-2">
              <ChoiceRow
                label="Leverage"
                value={String(leverage)}
                options={leverages.map((one) => [String(one), `1:${one}`])}
                onChange={(one) => setLeverage(Number(one))}
                phoneColumns={3}
              />
              {leverage >= 200 && (
                <p className="flex items-center gap-1.5 text-xs font-medium text-warning">
                  <TriangleAlert aria-hidden className="size-3.5 shrink-0" />
                  High leverage increases both potential profit and risk
                </p>
              )}
            </div>
          </>
        }
        result={
          margin ? (
            <MainResult
              caption="Required Margin"
              value={inAccount(margin.requiredMargin)}
              note={`to open ${plainFigure(lots, 2)} ${lots === 1 ? "lot" : "lots"} of ${label} at 1:${leverage} leverage`}
            />
          ) : (
            <NoResult icon={CircleDollarSign} text="Enter a valid lot size to calculate required margin." />
          )
        }
      >
        {margin && <Figures margin={margin} inAccount={inAccount} />}
      </Calculator>
      {margin && (
        <FormulaBox
          lines={["Required Margin = (Lot Size × Contract Size × Exchange Rate) / Leverage"]}
          result={`${plainFigure(lots, 2)} × ${figure(pair.contractSize, 0)} × ${plainFigure(baseInDollars(pair) / inDollars(account), 4)} / ${leverage} = ${inAccount(margin.requiredMargin)}`}
        />
      )}
    </>
  );
}

interface FiguresProps {
  /**
   * Taken from the return type of `marginOf`, so it follows changes there. Null is excluded, since
   * the caller renders `Figures` only with a result.
   */
  margin: NonNullable<ReturnType<typeof marginOf>>;
  inAccount: (amount: number) => string;
}

/**
 * The third item is the class for the value's colour.
 */
const rowOf = (name: string, value: string, isEnough: boolean): ResultRow => [
  name,
  value,
  isEnough ? "text-buy" : "text-sell",
];

/**
 * The two limits match each other: a balance equal to the margin leaves 0 free and a level of
 * 100%, which both count as enough and bring no warning. With a balance of 1,000 against a margin
 * of 1,085, free margin is -85 and the level about 92.2%, so both rows turn to the loss colour and
 * the warning appears.
 */
function Figures({ margin, inAccount }: FiguresProps) {
  // The last two are undefined without a balance above 0, and their rows are then left out. The
  // checks compare with undefined because a free margin of 0 is a real result that must be shown.
  const { notionalValue, marginRatio, freeMargin, marginLevel } = margin;
  return (
    <>
      <ResultRows
        rows={[
          ["Notional Trade Value", inAccount(notionalValue)],
          ["Margin Ratio (of trade value)", `${plainFigure(marginRatio, 2)}%`],
          ...(freeMargin === undefined ? [] : [rowOf("Free Margin", inAccount(freeMargin), freeMargin >= 0)]),
          ...(marginLevel === undefined
            ? []
            : [rowOf("Margin Level", `${plainFigure(marginLevel, 1)}%`, marginLevel >= 100)]),
        ]}
      />
      {marginLevel !== undefined && marginLevel < 100 && (
        <WarningBox title="Margin Call Territory">
          Your margin level is below 100%. Most brokers will issue a margin call at this point and may begin closing
          positions automatically. Consider reducing your lot size or adding funds to your account.
        </WarningBox>
      )}
    </>
  );
}
