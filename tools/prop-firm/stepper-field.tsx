/*
 * Renders a number with minus and plus buttons, a large readout and a slider. It keeps no state of
 * its own: buttons and slider both report through `onChange`, and the readout changes only when
 * the parent passes the new `value` back.
 */
import { Minus, Plus } from "lucide-react";
import { Button } from "~/ui/button";
import { Label } from "~/ui/label";
import { Slider } from "~/ui/slider";

interface StepperFieldProps {
  label: string;
  value: number;
  min: number;
  max: number;
  step: number;
  suffix?: string;
  onChange: (value: number) => void;
}

/** A number that is changed with buttons or a slider. */
export function StepperField({ label, value, min, max, step, suffix = "", onChange }: StepperFieldProps) {
  // The id ties label, readout and slider together. It comes from the label alone, so two fields
  // on a page need different labels.
  const id = `stepper-${label.replace(/[^a-z0-9]/gi, "-").toLowerCase()}`;
  // Rounds to two decimals before limiting to `min` and `max`, because 1.1 + 0.1 gives
  // 1.2000000000000002, which becomes 1.2 here. A step finer than 0.01 would get lost in the
  // rounding.
  const move = (by: number) => onChange(Math.min(Math.max(Math.round((value + by) * 100) / 100, min), max));
  return (
    <div>
      <Label htmlFor={id}>{label}</Label>
      <div className="mt-1.5 flex items-center gap-3">
        <Button variant="outline" aria-label={`Decrease ${label}`} onClick={() => move(-step)} className="size-11">
          <Minus aria-hidden />
        </Button>
        <output htmlFor={id} className="figure flex-1 text-center text-2xl font-bold text-foreground">
          {value}
          {suffix}
        </output>
        <Button variant="outline" aria-label={`Increase ${label}`} onClick={() => move(step)} className="size-11">
          <Plus aria-hidden />
        </Button>
      </div>
      <Slider
        id={id}
        min={min}
        max={max}
        step={step}
        value={[value]}
        aria-valuetext={`${value}${suffix}`}
        onValueChange={([next = value]) => onChange(next)}
        className="mt-2"
      />
      <p aria-hidden className="flex justify-between text-xs text-muted-foreground">
        {[min, max].map((end) => (
          <span key={end}>
            {end}
            {suffix}
          </span>
        ))}
      </p>
    </div>
  );
}
