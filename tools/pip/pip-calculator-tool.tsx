/*
 * Works out what one pip is worth for a chosen pair, lot size and account currency. The three
 * inputs are the only state; instrument, lots and result are derived from them in each render, so
 * they can't get out of step. One result feeds the main figure, the rows and the formula.
 */
import { Calculator as CalculatorIcon, CircleDollarSign } from "lucide-react";
import { useState } from "react";
import { Calculator } from "~/tools/calculator/calculator";
import { CopyFigure } from "~/tools/calculator/copy-figure";
import { plainFigure } from "~/tools/calculator/figures";
import { FormulaBox } from "~/tools/calculator/formula-box";
import { MainResult, NoResult, ResultRows } from "~/tools/calculator/results";
import { ToolHeader } from "~/tools/calculator/tool-header";
import type { AccountCurrency } from "~/tools/forex/account-currencies";
import { AccountCurrencyRow } from "~/tools/forex/account-currency-row";
import { type Instrument, instruments } from "~/tools/forex/instruments";
import { LotSizeField } from "~/tools/forex/lot-size-field";
import { PairSelect } from "~/tools/forex/pair-select";
import { pipSizeLine, positionName, unitsLine } from "~/tools/forex/position-lines";
import { numberIn } from "~/ui/form/typed-number";
import { grouped } from "~/ui/format/counts";
import { pipValueOf, pipValueText } from "./pip-value";

export function PipCalculatorTool() {
  // An index into `instruments`, so the order of that list decides which pair is selected at
  // first.
  const [place, setPlace] = useState(0);
  const [account, setAccount] = useState<AccountCurrency>("USD");
  // Kept as text, so that the field can hold what is being typed; the number is read from it
  // below.
  const [lotText, setLotText] = useState("1.00");
  // The cast tells the compiler that the index is in the list. `PairSelect` gets the same list,
  // and the two must stay the same: an index outside it would give undefined and fail at
  // `contractSize`.
  const instrument = instruments[place] as Instrument;
  const lots = numberIn(lotText);
  // When this is falsy, a hint takes the place of the figure, and the rows and the formula are
  // left out.
  const result = pipValueOf(instrument, lots, account);
  const text = (value: number) => pipValueText(value, account);

  // The rows for 10, 50 and 100 pips multiply the unrounded value and format it afterwards, so
  // rounding doesn't add up. A pip value of 10 gives 100, 500 and 1,000.
  return (
    <>
      <ToolHeader
        icon={CalculatorIcon}
        title="Pip Value Calculator"
        line="Approximate rates as of April 2026 — for estimation, not live trading"
      />
      <Calculator
        inputs={
          <>
            <PairSelect id="pip-pair" value={place} instruments={instruments} onChange={setPlace} />
            <LotSizeField value={lotText} onChange={setLotText} contractSize={instrument.contractSize} />
            <AccountCurrencyRow value={account} onChange={setAccount} />
          </>
        }
        result={
          result ? (
            <MainResult
              caption="Pip Value for Position"
              value={text(result.pipValue)}
              note={`per pip · ${positionName(lots, instrument)}`}
              action={<CopyFigure text={text(result.pipValue)}>Copy value</CopyFigure>}
            />
          ) : (
            <NoResult icon={CircleDollarSign} text="Enter a valid lot size to see results" />
          )
        }
      >
        {result && (
          <ResultRows
            rows={[
              ["Pip Value per Lot", text(result.perLot)],
              ["Position Size", `${grouped(result.units)} units`],
              ...[10, 50, 100].map((pips): [string, string] => [`${pips} Pips`, text(result.pipValue * pips)]),
            ]}
          />
        )}
      </Calculator>
      {result && (
        <FormulaBox
          lines={formulaLines(instrument, lots, result.units, account, text(result.pipValue))}
          result={
            <>
              <strong className="text-buy">1 pip = {text(result.pipValue)}</strong> for your {plainFigure(lots, 2)}-lot
              position
            </>
          }
        />
      )}
    </>
  );
}

/**
 * `value` arrives as finished text, the same as in the main result, so the last line can't differ
 * from it.
 */
function formulaLines(instrument: Instrument, lots: number, units: number, account: AccountCurrency, value: string) {
  const { quote, isJpy, pipSize } = instrument;
  // With a pip size of 0.0001, 100,000 units give 10 in the quote currency; with 0.01 they give
  // 1,000, and yen pairs ask for no decimals. The conversion line is dropped if the account
  // already uses the quote currency.
  return [
    pipSizeLine(instrument),
    unitsLine(lots, instrument),
    `pip_value_in_${quote} = ${pipSize} × ${grouped(units)} = ${plainFigure(pipSize * units, isJpy ? 0 : 2)} ${quote}`,
    ...(quote === account ? [] : [`convert ${quote} → ${account} = ${value}`]),
  ];
}
