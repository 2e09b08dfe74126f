/*
 * Combines a free text entry for lots with three preset sizes and a line that converts lots into
 * units. The parent owns the text; typing and presets both pass through `onChange`, and the number
 * is derived from the text on every render.
 */
import { Presets } from "~/tools/calculator/choices";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { numberIn } from "~/ui/form/typed-number";
import { grouped } from "~/ui/format/counts";

const presets = [
  [0.01, "Micro"],
  [0.1, "Mini"],
  [1, "Standard"],
] as const;

interface LotSizeFieldProps {
  value: string;
  onChange: (text: string) => void;
  /** The contract size of the chosen pair. */
  contractSize: number;
}

/** How many lots are traded, and how many units that is. */
export function LotSizeField({ value, onChange, contractSize }: LotSizeFieldProps) {
  // Zero, a negative number and NaN fail the `lots > 0` test below and bring up the hint. With
  // "0.1" and a contract of 100,000 the line reads 10,000 units.
  const lots = numberIn(value);
  return (
    <div className="space-y-2">
      <LabelledNumber label="Lot Size" placeholder="1.00" value={value} onChange={onChange} />
      <Presets
        name="Lot Size"
        value={lots}
        presets={presets.map(([size, name]) => [size, `${size.toFixed(2)} ${name}`])}
        onChoose={(size) => onChange(size.toFixed(2))}
      />
      <p className="text-xs text-muted-foreground">
        {lots > 0 ? `${grouped(lots * contractSize)} units` : "Enter a lot size"}
      </p>
    </div>
  );
}
