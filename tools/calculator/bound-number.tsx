import { LabelledNumber } from "~/ui/form/labelled-number";
import { typedNumber } from "~/ui/form/typed-number";
import { shortPrice } from "~/ui/format/prices";
import { Slider } from "~/ui/slider";
import { Presets } from "./choices";

/** The number that the calculator uses, and the text in its field. */
export interface BoundNumber {
  value: number;
  text: string;
}

export const boundNumber = (value: number): BoundNumber => ({ value, text: shortPrice(value) });

/** Takes over a typed text. The number changes only if the text is one within the bounds. */
export function typedWithin(old: BoundNumber, text: string, min: number, max: number, isWhole = false): BoundNumber {
  const typed = typedNumber(text) ?? Number.NaN;
  // Where only whole numbers make sense, "12.7" counts as 12.
  const number = isWhole ? Math.trunc(typed) : typed;
  return { value: number >= min && number <= max ? number : old.value, text };
}

interface BoundNumberFieldProps {
  label: string;
  number: BoundNumber;
  onChange: (number: BoundNumber) => void;
  /** The bounds for typing. The slider covers the usual part of them. */
  min: number;
  max: number;
  isWhole?: boolean;
  slider: { min: number; max: number; step: number; "aria-label"?: string };
  presets: readonly (readonly [number: number, label: string])[];
  after?: string;
}

/** A number that can be typed, chosen on a slider or picked from presets. */
export function BoundNumberField(props: BoundNumberFieldProps) {
  const { label, number, onChange, min, max, isWhole, slider, presets, after } = props;
  const isInForce = typedWithin({ value: Number.NaN, text: "" }, number.text, min, max, isWhole).value === number.value;
  const set = (value: number) => onChange(boundNumber(value));
  return (
    <div className="space-y-2">
      <LabelledNumber
        label={label}
        after={after}
        value={number.text}
        onChange={(text) => onChange(typedWithin(number, text, min, max, isWhole))}
        help={`${min} to ${max}${isInForce ? "" : `. Still calculating with ${shortPrice(number.value)}.`}`}
      />
      <Slider
        aria-label={label}
        {...slider}
        value={[number.value]}
        onValueChange={([value = number.value]) => set(value)}
      />
      <Presets name={label} value={number.value} presets={presets} onChoose={set} />
    </div>
  );
}
