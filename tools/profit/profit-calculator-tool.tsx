/*
 * Shows what a trade gains or loses between two prices, in pips, in the account's currency and,
 * where available, as a share of the balance. The fields are held as text; each render parses them
 * into a position, passes it to profitOf with the account and balance, and formats what comes
 * back. One colour, chosen from the sign of the result, runs through the headline, the rows and
 * the formula. Until there is a result, a prompt takes the place of the figures.
 */
import { Calculator as CalculatorIcon, CircleDollarSign, TrendingDown, TrendingUp } from "lucide-react";
import { useState } from "react";
import { Calculator } from "~/tools/calculator/calculator";
import { plainFigure } from "~/tools/calculator/figures";
import { FormulaBox } from "~/tools/calculator/formula-box";
import { MainResult, NoResult, type ResultRow, ResultRows } from "~/tools/calculator/results";
import { ToolHeader } from "~/tools/calculator/tool-header";
import type { AccountCurrency } from "~/tools/forex/account-currencies";
import { AccountCurrencyRow } from "~/tools/forex/account-currency-row";
import { type Direction, DirectionButtons } from "~/tools/forex/direction-buttons";
import { type Instrument, instruments } from "~/tools/forex/instruments";
import { LotSizeField } from "~/tools/forex/lot-size-field";
import { PairSelect } from "~/tools/forex/pair-select";
import { positionName } from "~/tools/forex/position-lines";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { amountIn, numberIn } from "~/ui/form/typed-number";
import { pipsText, profitOf, profitText } from "./profit";
import { profitLines } from "./profit-lines";

export function ProfitCalculatorTool() {
  // An index into the full instruments list, which PairSelect gets as well. Choosing another pair
  // changes just this index: prices already typed stay, and the placeholders switch between yen
  // and other prices.
  const [place, setPlace] = useState(0);
  const [direction, setDirection] = useState<Direction>("buy");
  // Entry and exit begin empty, so the page opens with the prompt for prices. The lot size begins
  // at 1.00, which leaves the two prices as the missing inputs.
  const [entryText, setEntryText] = useState("");
  const [exitText, setExitText] = useState("");
  const [lotText, setLotText] = useState("1.00");
  const [account, setAccount] = useState<AccountCurrency>("USD");
  const [balanceText, setBalanceText] = useState("");

  // The cast holds because the index starts at 0 and is then set by the selector built from this
  // same list.
  const instrument = instruments[place] as Instrument;
  // Kept apart from account and balance because profitLines takes the position and the account
  // separately. Sharing one object makes the written formula use the same numbers as the result.
  const position = {
    instrument,
    direction,
    lots: numberIn(lotText),
    entry: numberIn(entryText),
    exit: numberIn(exitText),
  };
  // The balance is optional and matters for the percentage row alone; the rest of the output
  // doesn't read it.
  const profit = profitOf({ ...position, account, balance: amountIn(balanceText) });
  // Without a result this falls to the selling colour, and the icon below to the falling one.
  // Neither is seen then, since the places that use them are rendered only with a profit.
  const colour = profit?.isProfit ? "text-buy" : "text-sell";
  const Trend = profit?.isProfit ? TrendingUp : TrendingDown;
  // Formatted once, so the headline, the row for the account's currency and the formula can't show
  // differing amounts.
  const amount = profit ? profitText(profit.pnlInAcct, account) : "";

  // The percentage row is left out by a test for undefined, not for a falsy value, so a return of
  // exactly 0 still gets its row. The frame turns red for a loss, while a profit keeps the default
  // look of MainResult.
  return (
    <>
      <ToolHeader
        icon={CalculatorIcon}
        title="Profit & Loss Calculator"
        line="Approximate rates as of April 2026 — for estimation, not live trading"
      />
      <Calculator
        inputs={
          <>
            <PairSelect id="profit-pair" value={place} instruments={instruments} onChange={setPlace} />
            <DirectionButtons value={direction} onChange={setDirection} />
            <div className="grid grid-cols-2 gap-3">
              <LabelledNumber
                label="Entry Price"
                placeholder={instrument.isJpy ? "154.500" : "1.08500"}
                value={entryText}
                onChange={setEntryText}
              />
              <LabelledNumber
                label="Exit Price"
                placeholder={instrument.isJpy ? "155.000" : "1.09000"}
                value={exitText}
                onChange={setExitText}
              />
            </div>
            <LotSizeField value={lotText} onChange={setLotText} contractSize={instrument.contractSize} />
            <AccountCurrencyRow value={account} onChange={setAccount} hasSymbols />
            <LabelledNumber
              label="Account Balance (optional, for % return)"
              placeholder="10,000"
              isAmount
              value={balanceText}
              onChange={setBalanceText}
            />
          </>
        }
        result={
          profit ? (
            <MainResult
              caption="Profit / Loss"
              value={amount}
              note={`${direction.toUpperCase()} ${positionName(position.lots, instrument)}`}
              action={<Trend aria-hidden className={`size-7 shrink-0 ${colour}`} />}
              className={profit.isProfit ? undefined : "border-sell/30 bg-sell/8"}
              valueClassName={colour}
            />
          ) : (
            <NoResult icon={CircleDollarSign} text="Enter entry & exit prices to see your P&L" />
          )
        }
      >
        {profit && (
          <ResultRows
            rows={[
              ["Pip Movement", `${pipsText(profit.pipMovement)} pips`, colour],
              ["P&L in Pips", pipsText(profit.pipMovement), colour],
              [`P&L (${account})`, amount, colour],
              ...(profit.pnlPercent === undefined ? [] : [percentRow(profit.pnlPercent, colour)]),
            ]}
          />
        )}
      </Calculator>
      {profit && (
        <FormulaBox
          lines={profitLines(position, profit, account)}
          result={
            <>
              <strong className={colour}>P&L = {amount}</strong> on your {plainFigure(position.lots, 2)}-lot {direction}{" "}
              position
            </>
          }
        />
      )}
    </>
  );
}

/**
 * Adds a plus from zero upwards, so 2.5 becomes "+2.50%"; a negative number gets no sign from
 * here. It may stand below the component because it is first called during rendering, after the
 * module has been evaluated.
 */
const percentRow = (percent: number, colour: string): ResultRow => [
  "P&L (% of Balance)",
  `${percent >= 0 ? "+" : ""}${plainFigure(percent, 2)}%`,
  colour,
];
