/*
 * Turns a pair, an account, a risk and prices into a number of lots, and states what that size
 * would lose at the stop. The inputs live in state; each render builds one trade from them, hands
 * it to positionSizeOf and riskOf, and formats the outcome for the headline, the rows and the
 * formula. Nothing calculated is stored, so the figures can't lag behind the fields. While
 * positionSizeOf returns null, dashes stand in for the figures and the rows disappear.
 */
import { Target } from "lucide-react";
import { useState } from "react";
import { BoundNumberField, boundNumber } from "~/tools/calculator/bound-number";
import { Calculator } from "~/tools/calculator/calculator";
import { CopyFigure } from "~/tools/calculator/copy-figure";
import { plainFigure } from "~/tools/calculator/figures";
import { FormulaBox } from "~/tools/calculator/formula-box";
import { MainResult, ResultRows } from "~/tools/calculator/results";
import { ToolHeader } from "~/tools/calculator/tool-header";
import { type AccountCurrency, accountSymbols } from "~/tools/forex/account-currencies";
import { AccountCurrencyRow } from "~/tools/forex/account-currency-row";
import type { Instrument } from "~/tools/forex/instruments";
import { PairSelect } from "~/tools/forex/pair-select";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { amountIn, numberIn } from "~/ui/form/typed-number";
import { grouped } from "~/ui/format/counts";
import { shortPrice } from "~/ui/format/prices";
import { positionSizeOf, riskOf, sizedInstruments, startingPrices } from "./position-size";
import { RiskLevel } from "./risk-level";

/** The smallest size that most brokers accept, in lots. */
const smallestSize = 0.01;

export function PositionSizeCalculatorTool() {
  // An index into sizedInstruments, not into the longer instruments list. PairSelect must be given
  // the same filtered list, or the index would point at another pair.
  const [place, setPlace] = useState(0);
  const [account, setAccount] = useState<AccountCurrency>("USD");
  const [balanceText, setBalanceText] = useState("10000");
  const [risk, setRisk] = useState(boundNumber(2));
  // Kept as typed text, so that a half-written number isn't reformatted under the cursor. For
  // EUR/USD these prices are 50 pips apart, which with 10,000 and 2% gives 200 / (50 × 10) = 0.40
  // lots.
  const [prices, setPrices] = useState({ entry: "1.10000", stop: "1.09500", target: "" });

  const instrument = sizedInstruments[place] as Instrument;
  const balance = amountIn(balanceText);
  const symbol = accountSymbols[account];
  // Both positionSizeOf and riskOf read this object, so the size and its real risk rest on the
  // same prices and account.
  const trade = {
    instrument,
    account,
    balance,
    riskPercent: risk.value,
    entry: numberIn(prices.entry),
    stop: numberIn(prices.stop),
    target: numberIn(prices.target),
  };
  // Null while the balance or a price isn't above zero, or while the stop equals the entry.
  const size = positionSizeOf(trade);
  // The risk of the size that can really be traded. Lots come in hundredths, so that for a small account it can be much
  // more than was asked for.
  const taken = size?.riskAmount ? riskOf(size.positionSize || smallestSize, trade) : 0;
  // For a balance of 150 at 2%, the accepted 3 gives 0.006 lots, rounded to 0.01. Over 50 pips at
  // 10 each that loses 5, or 3.3%. Without a size this figure means nothing, and it is used only
  // where size has been checked.
  const takenPercent = plainFigure((taken / balance) * 100, 1);
  // Compares the percentages as they are printed. A rounding difference too small to change the
  // first decimal then brings no message about a higher risk.
  const isMore = size !== null && taken > size.riskAmount && takenPercent !== plainFigure(risk.value, 1);
  // Null without a size, which turns the headline into a dash and hides the copy button.
  const lots = size && plainFigure(size.positionSize, 2);
  const inAccount = (amount: number) => symbol + plainFigure(amount, 2);
  const perLot = size ? inAccount(size.pipValuePerLot) : `${symbol}—`;
  // Undefined without a size or a usable target. The last result row then shows the pip value per
  // lot in place of the ratio.
  const ratio = size?.rrRatio === undefined ? undefined : `1:${plainFigure(size.rrRatio, 2)}`;

  // Prices of one pair make no sense for another, so they are replaced along with it: USD/JPY gets
  // 154.50 and 154.00. The target is cleared because startingPrices offers none. Account, balance
  // and risk stay as they were.
  const choosePair = (next: number) => {
    setPlace(next);
    setPrices({ ...startingPrices(sizedInstruments[next] as Instrument), target: "" });
  };
  // Called as a function, not rendered as a component. A component defined in here would be a new
  // type on each render, and React would remount the input and lose the focus while typing. The
  // spread keeps the other two prices.
  const priceField = (name: keyof typeof prices, label: string, placeholder: string) => (
    <LabelledNumber
      label={label}
      placeholder={placeholder}
      value={prices[name]}
      onChange={(text) => setPrices({ ...prices, [name]: text })}
    />
  );

  // The note tests for a size of 0 first. With a balance of 50 at 1% and a loss of 500 per lot,
  // 0.001 lots round to 0, so it tells what 0.01 lots would risk: 5, or 10% of the account. The
  // formula prints the rounded distance and pip value although the size was computed from the
  // exact ones, so recalculating by hand can differ slightly. RiskLevel rates the chosen
  // percentage, not the one after rounding.
  return (
    <>
      <ToolHeader
        icon={Target}
        title="Position Size Calculator"
        line="Pair-specific pip values — approximate rates for estimation"
      />
      <Calculator
        inputs={
          <>
            <PairSelect
              id="position-pair"
              value={place}
              instruments={sizedInstruments}
              onChange={choosePair}
              help={`Pip value per lot: ${perLot} · Pip size: ${instrument.pipSize}`}
            />
            <div className="grid grid-cols-2 gap-3">
              {priceField("entry", "Entry Price", "1.10000")}
              {priceField("stop", "Stop Loss Price", "1.09500")}
            </div>
            {priceField("target", "Take Profit Price (optional)", "1.11000")}
            <LabelledNumber
              label="Account Balance"
              before={symbol.trim()}
              placeholder="10000"
              isAmount
              value={balanceText}
              onChange={setBalanceText}
            />
            <AccountCurrencyRow value={account} onChange={setAccount} />
            <BoundNumberField
              label="Risk Per Trade (%)"
              after="%"
              number={risk}
              onChange={setRisk}
              min={0}
              max={100}
              slider={{ min: 0.5, max: 5, step: 0.5, "aria-label": "Risk percentage" }}
              presets={[0.5, 1, 2, 3].map((percent) => [percent, `${percent}%`])}
            />
          </>
        }
        result={
          <MainResult
            caption="Position Size"
            value={lots ? `${lots} Lots` : "—"}
            note={
              size && (
                <>
                  {size.positionSize === 0 && taken > 0
                    ? `Too small to trade: ${smallestSize} lots would risk ${inAccount(taken)} (${takenPercent}% of account)`
                    : isMore
                      ? `Rounded up: really risking ${inAccount(taken)} (${takenPercent}% of account)`
                      : `Risking ${inAccount(size.riskAmount)} (${plainFigure(risk.value, 1)}% of account)`}{" "}
                  on {instrument.label}
                  {ratio && ` · Risk-Reward Ratio: ${ratio}`}
                </>
              )
            }
            action={lots && <CopyFigure text={`${lots} lots`}>Copy size</CopyFigure>}
          />
        }
      >
        <RiskLevel percent={risk.value} />
        {size && (
          <ResultRows
            rows={[
              ["Risk Amount", inAccount(size.riskAmount)],
              ["SL Distance", `${shortPrice(size.pipDistance)} pips`],
              ratio ? ["R:R Ratio", ratio] : ["Pip Value/Lot", perLot],
            ]}
          />
        )}
      </Calculator>
      <FormulaBox
        lines={["Position Size = (Account Balance × Risk%) / (SL Distance in Pips × Pip Value per Lot)"]}
        result={
          size && (
            <>
              = ({symbol}
              {grouped(balance)} × {shortPrice(risk.value)}%) / ({shortPrice(size.pipDistance)} pips × {perLot}/pip) ={" "}
              <strong className="text-buy">{lots} lots</strong>
            </>
          )
        }
      />
    </>
  );
}
