import { type ReactNode, useId } from "react";
import { Label } from "~/ui/label";
import { Slider } from "~/ui/slider";

interface SliderFieldProps {
  label: string;
  value: number;
  min: number;
  max: number;
  step: number;
  onChange: (value: number) => void;
  /** The value as a text, and below a note on what it means. */
  text: string;
  note: ReactNode;
  /** Texts that are spread evenly below the slider. */
  marks: string[];
}

/** A number that is chosen on a slider. It is shown above the slider, where no finger covers it. */
export function SliderField({ label, text, note, marks, onChange, ...range }: SliderFieldProps) {
  const id = useId();
  return (
    <div>
      <Label htmlFor={id}>{label}</Label>
      <p className="mt-1 flex items-baseline gap-2">
        <span className="figure text-2xl font-bold text-foreground">{text}</span>
        <span className="text-sm text-muted-foreground">{note}</span>
      </p>
      <Slider
        id={id}
        {...range}
        value={[range.value]}
        aria-valuetext={text}
        onValueChange={([next = range.value]) => onChange(next)}
      />
      <p aria-hidden className="flex justify-between text-xs text-muted-foreground">
        {marks.map((mark) => (
          <span key={mark}>{mark}</span>
        ))}
      </p>
    </div>
  );
}
