import { Calculator } from "lucide-react";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { ChoiceSelect } from "~/ui/choice-select";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { Label } from "~/ui/label";
import { type PositionSizeInput, positionSize, type SizedAsset } from "./position-size";

const assetTypes = { forex: "Forex", crypto: "Crypto", stocks: "Stocks" };

interface PositionSizeCalculatorProps {
  input: PositionSizeInput;
  onChange: (input: PositionSizeInput) => void;
}

export function PositionSizeCalculator({ input, onChange }: PositionSizeCalculatorProps) {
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
          <LabelledNumber label="Account Balance ($)" {...bind("balance")} />
          <LabelledNumber label="Risk Per Trade (%)" {...bind("riskPercent")} />
          <LabelledNumber label="Entry Price" placeholder="e.g. 1.0850" {...bind("entry")} />
          <LabelledNumber label="Stop Loss Price" placeholder="e.g. 1.0800" {...bind("stop")} />
        </CardContent>
      </Card>
      <Result input={input} />
    </div>
  );
}

function Result({ input }: { input: PositionSizeInput }) {
  const result = positionSize(input);
  return (
    <Card>
      <CardHeader>
        <CardTitle>Result</CardTitle>
      </CardHeader>
      <CardContent aria-live="polite">
        {result ? (
          <dl className="grid grid-cols-2 gap-2">
            <Figure
              name="Position Size"
              value={`${result.positionSize} ${result.units}`}
              className="text-3xl leading-10 text-primary"
              isWide
            />
            <Figure name="Risk Amount" value={`$${result.riskAmount}`} className="text-sell" />
            <Figure name="SL Distance" value={`${result.stopLossPercent}%`} />
            <Figure name="Leverage" value={`${result.leverage}x`} />
            <Figure name="Risk %" value={`${input.riskPercent}%`} />
          </dl>
        ) : (
          <EmptyState icon={Calculator} title="Fill in the fields to calculate your position size" />
        )}
      </CardContent>
    </Card>
  );
}

interface FigureProps {
  name: string;
  value: string;
  className?: string;
  isWide?: boolean;
}

const Figure = ({ name, value, className, isWide = false }: FigureProps) => (
  <div className={cn("flex min-w-0 flex-col-reverse rounded-sm bg-secondary/50 p-3", isWide && "col-span-2")}>
    <dt className="text-10 text-muted-foreground">{name}</dt>
    <dd className={cn("figure text-xl leading-7 font-bold wrap-anywhere", className)}>{value}</dd>
  </div>
);
