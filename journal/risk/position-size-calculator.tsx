/*
 * Shows a form for sizing a trade next to the outcome, recomputed on each render from the same
 * input object. It keeps no state of its own: an edit goes to the parent through onChange as a
 * complete new object, and the fields and the result change once the parent passes that object
 * back in. Numbers stay as typed text here, so half-finished entries survive, and positionSize
 * does the parsing.
 */
import { Calculator } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { ChoiceSelect } from "~/ui/choice-select";
import { EmptyState } from "~/ui/empty-state";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { tooSmall } from "~/ui/format/sizes";
import { Label } from "~/ui/label";
import { type PositionSizeInput, positionSize, type SizedAsset } from "./position-size";

/**
 * The keys have to match the asset kinds that positionSize looks up, because the select's choice
 * is cast to SizedAsset without a check. A key without such a kind would make the calculation
 * throw when it unpacks the unit.
 */
const assetTypes = { forex: "Forex", crypto: "Crypto", stocks: "Stocks" };

interface PositionSizeCalculatorProps {
  input: PositionSizeInput;
  /**
   * Receives the whole input and not just the changed field, so the parent can store it as it is.
   */
  onChange: (input: PositionSizeInput) => void;
}

export function PositionSizeCalculator({ input, onChange }: PositionSizeCalculatorProps) {
  // Builds the value and onChange props for one text field. Typing 1.08 into the stop field sends
  // a copy of input in which only stop is "1.08". The asset type is excluded because it is picked
  // from a fixed set, not typed.
  const bind = (name: Exclude<keyof PositionSizeInput, "assetType">) => ({
    value: input[name],
    onChange: (text: string) => onChange({ ...input, [name]: text }),
  });
  return (
    <div className="grid grid-cols-1 items-start gap-4 lg:grid-cols-2">
      <Card>
        <CardHeader>
          <CardTitle>Position Size Calculator</CardTitle>
        </CardHeader>
        <CardContent className="space-y-4">
          <div className="space-y-1.5">
            <Label htmlFor="asset-type-select">Asset Type</Label>
            <ChoiceSelect
              id="asset-type-select"
              title="Asset Type"
              choices={assetTypes}
              value={input.assetType}
              onChange={(assetType) => onChange({ ...input, assetType: assetType as SizedAsset })}
            />
          </div>
          <LabelledNumber label="Account Balance ($)" isAmount {...bind("balance")} />
          <LabelledNumber label="Risk Per Trade (%)" {...bind("riskPercent")} />
          <LabelledNumber label="Entry Price" placeholder="e.g. 1.0850" {...bind("entry")} />
          <LabelledNumber label="Stop Loss Price" placeholder="e.g. 1.0800" {...bind("stop")} />
          <p className="text-xs text-muted-foreground">
            For prices in dollars, like those of EUR/USD, BTC/USD or AAPL. For USD/JPY, EUR/GBP and others there is the{" "}
            <LocaleLink to="/tools/position-size-calculator" className="font-semibold text-foreground underline">
              public calculator
            </LocaleLink>
            .
          </p>
        </CardContent>
      </Card>
      <Result input={input} />
    </div>
  );
}

function Result({ input }: { input: PositionSizeInput }) {
  // Null means that a field is missing or not above zero, or that entry and stop are equal, and
  // then the hint appears. With a balance of 10000, 1% risk, entry 1.0850 and stop 1.0800, forex
  // risks $100 over 0.005, which is 100 / (100000 * 0.005) = 0.2 lots. A result may still have a
  // null positionSize, which is shown as tooSmall.
  const result = positionSize(input);
  return (
    <Card>
      <CardHeader>
        <CardTitle>Result</CardTitle>
      </CardHeader>
      <CardContent aria-live="polite">
        {result ? (
          <FigureRow className="grid-cols-2">
            <FigureTile
              label="Position Size"
              value={result.positionSize ?? tooSmall}
              className="col-span-2"
              isHighlighted
            />
            <FigureTile label="Risk Amount" value={`$${result.riskAmount}`} className="text-sell" />
            <FigureTile label="SL Distance" value={`${result.stopLossPercent}%`} />
            <FigureTile label="Leverage" value={`${result.leverage}x`} />
            <FigureTile label="Risk %" value={`${input.riskPercent}%`} />
          </FigureRow>
        ) : (
          <EmptyState icon={Calculator} title="Fill in the fields to calculate your position size" />
        )}
      </CardContent>
    </Card>
  );
}
