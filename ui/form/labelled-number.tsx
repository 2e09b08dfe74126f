import { useId } from "react";
import { formFieldStyle, wrongMessageStyle } from "../field-style";
import { Label } from "../label";
import { useSettledValue } from "../use-settled-value";
import { NumberTextInput } from "./number-input";
import { isUnclear, unclearNumber } from "./typed-number";

interface LabelledNumberProps {
  label: string;
  /** As typed. */
  value: string;
  onChange: (text: string) => void;
  placeholder?: string;
  help?: string;
}

/** A number that is worked with while it is typed: half a number is no mistake. */
export function LabelledNumber({ label, value, onChange, placeholder, help }: LabelledNumberProps) {
  const id = useId();
  return (
    <div className="space-y-1.5">
      <Label htmlFor={id}>{label}</Label>
      <NumberTextInput
        id={id}
        placeholder={placeholder}
        aria-invalid={isUnclear(value)}
        aria-describedby={`${id}-unclear ${id}-help`}
        className={formFieldStyle}
        value={value}
        onTextChange={onChange}
      />
      <UnclearNote id={`${id}-unclear`} texts={[value]} />
      {help && (
        <p id={`${id}-help`} className="text-xs text-muted-foreground">
          {help}
        </p>
      )}
    </div>
  );
}

/** Says what is wrong with the numbers above it, once the typing pauses: "1,091" is on its way to "1,0912". */
export function UnclearNote({ id, texts }: { id: string; texts: string[] }) {
  const isWrong = useSettledValue(texts.some(isUnclear), 400);
  return (
    isWrong &&
    texts.some(isUnclear) && (
      <p id={id} className={wrongMessageStyle}>
        {unclearNumber}
      </p>
    )
  );
}
